/** The way to the backend: its documents, the types of its answers, and the calls that carry them. */
export * from './documents';
export type * from './entities';
export { documentSource } from './graphql';
export * from './registry';
export type { Answer, Selection, Variables } from './types';
