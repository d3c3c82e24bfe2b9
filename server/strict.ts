import type { IncomingMessage } from 'node:http';
import { type GraphQLResolveInfo, getNamedType } from 'graphql';
import type { Context } from './graphql/context';
import { Refusal } from './refusal';
import { isUuid } from './store/nameUuid';

// In production the app talks to another backend, which we know only in part (see README.md). So this backend
// is strict with the app. It refuses requests that the other backend might refuse. It also leaves out of its
// answers what the other backend might not send. Tests and tools do not send the app's headers, so for them
// these rules do not apply.

export const isFromApp = ({ headers }: IncomingMessage) => 'x-abodely-client-name' in headers;

/** Arguments of type ID that expect a uuid. All others expect an id, except for those in `takingEither`. */
const takingUuid = new Set([
  'getThumbtackPros.assetId',
  'propertyAccess_create.propertyId',
  'propertyAccess_edit.propertyAccessId',
  'propertyAccess_revoke.propertyAccessId',
  'assetGroup_update.id',
  'assetGroup_delete.id',
  'asset_create.assetGroupId',
  'asset_update.id',
  'asset_update.assetGroupId',
  'asset_cancelTranscription.id',
  'asset_setPrimaryImage.assetId',
]);
/** Arguments that accept both an id and a uuid, because some answers give the app only the uuid of a file. */
const takingEither = new Set([
  'content_create.contentedId',
  'content_update.id',
  'content_update.contentedId',
  'content_delete.id',
]);

function checkIdentities(args: Record<string, unknown>, { parentType, fieldName }: GraphQLResolveInfo) {
  for (const { name, type } of parentType.getFields()[fieldName]?.args ?? []) {
    const argument = `${fieldName}.${name}`;
    const value = args[name] ?? undefined;
    if (value === undefined || getNamedType(type).name !== 'ID' || takingEither.has(argument)) continue;
    const isExpected = takingUuid.has(argument) === isUuid(value);
    if (!isExpected)
      throw new Refusal(400, `${argument} takes ${takingUuid.has(argument) ? 'a uuid' : 'an id'}.`);
  }
}

type Resolver = (parent: unknown, args: never, context: Context, info: GraphQLResolveInfo) => unknown;

/**
 * Makes resolvers stricter with the app. If an argument expects an id, the app must not send a uuid, and the
 * other way round. If a lookup finds nothing, the app gets null instead of an error.
 */
export const strictly = (resolvers: Record<string, Resolver>) =>
  Object.fromEntries(
    Object.entries(resolvers).map(([name, resolve]): [string, Resolver] => [
      name,
      (parent, args, context, info) => {
        if (!context.isApp) return resolve(parent, args, context, info);
        checkIdentities(args, info);
        try {
          return resolve(parent, args, context, info);
        } catch (error) {
          if (name.startsWith('lookup') && error instanceof Refusal && error.status === 404) return null;
          throw error;
        }
      },
    ]),
  );

interface FormattedError {
  message: string;
  data: { status: number };
}

/**
 * Removes the status code from an error, because the other backend might not send one. Only 401 is kept: it
 * means that the session has ended.
 */
export const errorForApp = ({ message, data }: FormattedError) =>
  data.status === 401 ? { message, data } : { message };

/** Replaces every second empty list in the answer by null, because the app must handle both. */
export function answerForApp(answer: { data: unknown; errors?: FormattedError[] }): string {
  let isNull = false;
  const { data, errors } = answer;
  return JSON.stringify({ data, errors: errors?.map(errorForApp) }, (key, value) => {
    if (!Array.isArray(value) || value.length > 0 || key === 'lookupZipcode') return value;
    isNull = !isNull;
    return isNull ? null : value;
  });
}
