/*
 * Builds the headers of backend requests: one set describes the app and device, and the GraphQL
 * set adds the user's email and token. The credentials are read on each call, so a change applies
 * from the next request.
 */
import { randomUUID } from 'expo-crypto';
import { Platform } from 'react-native';
import { buildApp, buildCommit } from '@/config';
import { backendCallbacks } from './configure';

const acceptedContentTypes = [
  'application/pdf',
  'application/json',
  'audio/mpeg',
  'audio/ogg',
  'audio/wav',
  'audio/x-matroska',
  'image/bmp',
  'image/gif',
  'image/jpeg',
  'image/png',
  'image/webp',
  'image/svg+xml',
  'text/html',
  'text/plain',
  'video/mp4',
  'video/quicktime',
  'video/webm',
  'video/x-matroska',
].join(', ');

/** Headers that tell the backend about the app, the device and the launch. */
export function clientHeaders(): Record<string, string> {
  const { sessionId, deviceId } = backendCallbacks.credentials();
  // Spreading a missing or empty value adds nothing, so a header without a value is left out
  // instead of being sent as "undefined".
  return {
    'x-abodely-request-id': randomUUID(),
    'x-abodely-client-name': 'mobile',
    'x-abodely-client-app': buildApp,
    'x-abodely-version-id': buildCommit,
    'x-abodely-platform-name': Platform.OS,
    'x-abodely-platform-version': String(Platform.Version ?? ''),
    ...(deviceId && { 'x-abodely-device-id': deviceId }),
    ...(sessionId && { 'x-abodely-session-id': sessionId }),
  };
}

export function graphqlHeaders(authToken: string): Record<string, string> {
  // The token is an argument, but the email comes from the current credentials.
  const { email } = backendCallbacks.credentials();
  return {
    ...clientHeaders(),
    ...(email && { 'x-abodely-user-email': email }),
    authorization: `Bearer ${authToken}`,
    accept: acceptedContentTypes,
  };
}
