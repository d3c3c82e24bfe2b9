/*
 * Turns incoming UUIDs and dates into one normal form or refuses them with a TypeError, and turns
 * rejection codes made of digits into numbers on output.
 */
import { GraphQLScalarType } from 'graphql';
import { isUuid } from '../store/nameUuid';

const checked = (name: string, read: (value: unknown) => string | undefined) =>
  new GraphQLScalarType({
    name,
    parseValue: value => {
      const result = read(value);
      if (result === undefined) throw new TypeError(`${JSON.stringify(value)} is no ${name}`);
      return result;
    },
  });

export const scalars = {
  UUID: checked('UUID', value => (isUuid(value) ? String(value).toLowerCase() : undefined)),

  DateTime: checked('DateTime', value => {
    // A value that is not a string becomes an invalid date, so numbers are refused too.
    const date = new Date(typeof value === 'string' ? value : Number.NaN);
    return Number.isNaN(date.getTime()) ? undefined : date.toISOString();
  }),

  RejectionCode: new GraphQLScalarType({
    name: 'RejectionCode',
    serialize: code => (/^\d+$/.test(String(code)) ? Number(code) : code),
  }),
};
