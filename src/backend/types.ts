import type { ResultOf, VariablesOf } from 'gql.tada';
import type { Id } from '@/lib/ids';

type Scalar = string | number | boolean | null | undefined;
type KeyOfAny<T> = T extends unknown ? keyof T : never;
type InAny<T, K> = T extends unknown ? (K extends keyof T ? T[K] : never) : never;
type Flat<T> = { [K in keyof T]: T[K] };

/**
 * Simplifies the type of an answer. Some fields can contain several types of record: `contented` is a home in
 * one answer, for example, and an item in another. The exact type of such a field is a union. This type turns
 * the union into one object with optional fields. Also, lists are never null: see `replaceNullLists`.
 */
type Readable<T> = [T] extends [Scalar] ? T : ReadableValue<T>;
type ReadableValue<T> = [Extract<T, readonly unknown[]>] extends [never]
  ? Extract<T, Scalar> | ReadableObject<Exclude<T, Scalar>>
  : ReadableList<Extract<T, readonly unknown[]>>;
type ReadableList<T> = T extends readonly (infer E)[] ? Readable<E>[] : never;
type ReadableObject<T> = [T] extends [never]
  ? never
  : '__typename' extends keyof T
    ? Flat<
        { [K in Exclude<keyof T, '__typename'>]: Readable<T[K]> } & {
          [K in Exclude<KeyOfAny<T>, Exclude<keyof T, '__typename'>>]?: Readable<InAny<T, K>>;
        }
      >
    : { [K in keyof T]: Readable<T[K]> };

/**
 * According to the schema, a lookup such as `lookupEntity` can return any type of record. This removes the
 * types from which the query selects no fields, because the backend never returns them.
 */
type Selected<T> = T extends { __typename?: string }
  ? Exclude<keyof T, '__typename'> extends never
    ? never
    : T
  : T;

/** The type of the data that a query or mutation returns. */
export type Answer<D> = { [K in keyof ResultOf<D>]: Readable<Selected<ResultOf<D>[K]>> };

/** The type of the data that a fragment selects. */
export type Selection<F> = Readable<ResultOf<F>>;

/**
 * The type of the variables of a query or mutation. Some variables take a uuid, although the schema gives
 * them the type `ID`. `Kinds` contains their correct types.
 */
export type Variables<D, Kinds = object> = Sendable<VariablesOf<D>, Kinds>;

type Sendable<T, Kinds> = T extends Scalar
  ? T
  : { [K in keyof T]: K extends keyof Kinds ? Of<Kinds[K], T[K]> : Sendable<T[K], Kinds> };
type Of<Kind, T> = T extends Id ? Kind : T extends Scalar ? T : { [K in keyof T]: Of<Kind, T[K]> };
