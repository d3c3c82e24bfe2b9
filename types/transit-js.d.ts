/**
 * Types for decoding Transit JSON: `reader` makes a `Reader`, and `isKeyword` narrows the untyped
 * values it returns.
 */
declare module 'transit-js' {
  export interface Reader {
    read(json: string): unknown;
  }
  export interface Keyword {
    name(): string;
  }
  export function isKeyword(value: unknown): value is Keyword;
  export function reader(
    type: 'json',
    options?: {
      mapBuilder?: {
        init(): object;
        /**
         * `key` is unknown because Transit map keys need not be strings; they can be keywords.
         */
        add(map: object, key: unknown, value: unknown): object;
        finalize(map: object): object;
      };
    },
  ): Reader;
}
