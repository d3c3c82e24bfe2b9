import type { ResultOf, VariablesOf } from 'gql.tada';
import type { AnyId, Id, Uuid } from '@/lib/ids';

type Scalar = string | number | boolean | null | undefined;
type KeyOfAny<T> = T extends unknown ? keyof T : never;
type InAny<T, K> = T extends unknown ? (K extends keyof T ? T[K] : never) : never;
type Flat<T> = { [K in keyof T]: T[K] };

/**
 * An answer as one reads it. Where the schema has an interface, the exact type is a union over everything
 * that may stand there, most of it with no field selected; here it is one object whose fields may be absent.
 */
type Readable<T> = [T] extends [Scalar] ? T : ReadableValue<T>;
type ReadableValue<T> =
  | Extract<T, Scalar>
  | ReadableList<Extract<T, readonly unknown[]>>
  | ReadableObject<Exclude<T, Scalar | readonly unknown[]>>;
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

/** An argument that takes an id also takes a uuid. */
type Sendable<T> = T extends Uuid
  ? T
  : T extends Id
    ? AnyId
    : T extends Scalar
      ? T
      : T extends readonly (infer E)[]
        ? readonly Sendable<E>[]
        : { [K in keyof T]: Sendable<T[K]> };

/** The variables of a document. */
export type Variables<D> = { [K in keyof VariablesOf<D>]: Sendable<VariablesOf<D>[K]> };
