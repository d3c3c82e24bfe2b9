/** The way to the backend: its documents, the types of its answers, and the calls that carry them. */
export * from './accountRequests';
export * from './calls';
export { emptyClient, resetClient } from './client';
export { type Credentials, configureBackend, type SignInResult } from './configure';
export * from './documents';
export type * from './entities';
export {
  type FailureKind,
  RequestFailure,
  type RequestProblem,
  refusedFile,
  signedOut,
  unexplained,
} from './failure';
export { documentSource } from './graphql';
export * from './http';
export { fillLists } from './lists';
export * from './registry';
export { sessionNumber } from './session';
export { isSessionDecided } from './tokens';
export type { Answer, Selection, Variables } from './types';
export { upload, uploadInLine, uploadMediaType } from './upload';
