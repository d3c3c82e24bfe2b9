import { Refusal } from '../refusal';
import type { Account } from '../store';

export interface Context {
  account: Account;
  /** Whether the request comes from the app. If so, the stricter rules of `strict.ts` apply. */
  isApp: boolean;
  /** The address at which the caller reached this backend. Links in the answer start with it. */
  base: string;
}

/** Adds the host to a stored link. Links to this backend's own files are stored without a host. */
export const absolute = (link: string | null | undefined, { base }: Context) =>
  link?.startsWith('/') ? base + link : (link ?? null);

/** Formats an error as the app expects it: the status code is in `data.status`, next to the message. */
export function formatError(error: {
  message: string;
  originalError?: unknown;
  path?: unknown;
  locations?: unknown;
}) {
  const { message, path, locations } = error;
  const cause = error.originalError;
  if (cause instanceof Refusal) return { message, path, data: { status: cause.status } };
  if (!cause) return { message, path, locations, data: { status: 400 } };
  console.error(cause);
  return { message: 'Something went wrong on our side.', path, data: { status: 500 } };
}
