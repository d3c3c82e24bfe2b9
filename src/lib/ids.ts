/**
 * Every record of the backend has two ids, both strings: an opaque `id` and a `uuid`. They are never equal,
 * but many answers contain the uuid in a field named `id`. With these types, the compiler reports a mix-up.
 */
export type Id = string & { readonly identity: 'id' };
export type Uuid = string & { readonly identity: 'uuid' };
export type AnyId = Id | Uuid;

/** Use these for ids from a link, a push message or a test. The ids in answers already have these types. */
export const asId = (text: string) => text as Id;
export const asUuid = (text: string) => text as Uuid;
