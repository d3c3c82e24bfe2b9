import type { ResultOf, VariablesOf } from 'gql.tada';
import type { Id } from '@/lib/ids';

type Scalar = string | number | boolean | null | undefined;
type KeyOfAny<T> = T extends unknown ? keyof T : never;
type InAny<T, K> = T extends unknown ? (K extends keyof T ? T[K] : never) : never;
type Flat<T> = { [K in keyof T]: T[K] };

/**
 * An answer as one reads it. Where the schema has an interface, the exact type is a union over everything
 * that may stand there, most of it with no field selected; here it is one object whose fields may be absent.
 * Lists are never null: see `replaceNullLists`.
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

/** What a query looks up by its type is of that type, or null. */
type Selected<T> = T extends { __typename?: string }
  ? Exclude<keyof T, '__typename'> extends never
    ? never
    : T
  : T;

/** The answer to a document. */
export type Answer<D> = { [K in keyof ResultOf<D>]: Readable<Selected<ResultOf<D>[K]>> };

/** What a fragment selects. */
export type Selection<F> = Readable<ResultOf<F>>;

/** The variables of a document. `Kinds` names those that the schema calls `ID`, and that hold something else. */
export type Variables<D, Kinds = object> = Sendable<VariablesOf<D>, Kinds>;

type Sendable<T, Kinds> = T extends Scalar
  ? T
  : { [K in keyof T]: K extends keyof Kinds ? Of<Kinds[K], T[K]> : Sendable<T[K], Kinds> };
type Of<Kind, T> = T extends Id ? Kind : T extends Scalar ? T : { [K in keyof T]: Of<Kind, T[K]> };
