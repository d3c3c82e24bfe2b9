/**
 * Every entity of the backend has two identities, both texts: an opaque `id` and a `uuid`. They are never
 * equal, and many answers hold the uuid in a field named `id`, so the compiler keeps them apart.
 */
export type Id = string & { readonly identity: 'id' };
export type Uuid = string & { readonly identity: 'uuid' };
/** What an argument accepts that takes either. */
export type AnyId = Id | Uuid;

/** For identities that come from outside the backend's answers: a link, a push message, a test. */
export const asId = (text: string) => text as Id;
export const asUuid = (text: string) => text as Uuid;
