/** Access to the backend: GraphQL documents, the types of their answers, and functions that send requests. */
export * from './accountRequests';
export * from './calls';
export { endClientSession, resetClient } from './client';
export { type Credentials, configureBackend, type SignInResult } from './configure';
export * from './documents';
export type * from './entities';
export {
  type FailureKind,
  genericErrorText,
  isUnsent,
  RequestFailure,
  type RequestProblem,
  refusedFile,
  signedOut,
} from './failure';
export { documentTextForLog } from './graphql';
export * from './http';
export { replaceNullLists } from './nullLists';
export * from './registry';
export { ifStillSignedIn, perSession, sessionNumber, signOutCheck } from './session';
export { isConclusiveSignInAnswer } from './tokens';
export type { Answer, Selection, Variables } from './types';
export { upload, uploadMediaType, withUploadTimeout } from './upload';
