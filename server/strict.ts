import type { IncomingMessage } from 'node:http';
import { type GraphQLResolveInfo, getNamedType } from 'graphql';
import type { Context } from './graphql/context';
import { Refusal } from './refusal';
import { isUuid } from './store/nameUuid';

// The app will meet another backend, of which only part is known (README.md). So it gets here what is sure and no
// more, and must ask as exactly as that one may want. Tests and tools, which lack its headers, are answered freely.

export const isFromApp = ({ headers }: IncomingMessage) => 'x-abodely-client-name' in headers;

/** Arguments of type ID that take a uuid. The others take an id. */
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
/** Files come from answers that name the id, and from answers that name only the uuid. */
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

/** Lets the app ask with the right identities only. A lookup that finds nothing is no error for it. */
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

/** Only an ended session has a code. */
export const errorForApp = ({ message, data }: FormattedError) =>
  data.status === 401 ? { message, data } : { message };

/** Of the empty lists in an answer the first, third and so on become null, so that the app meets both. */
export function answerForApp(answer: { data: unknown; errors?: FormattedError[] }): string {
  let isNull = false;
  const { data, errors } = answer;
  return JSON.stringify({ data, errors: errors?.map(errorForApp) }, (key, value) => {
    if (!Array.isArray(value) || value.length > 0 || key === 'lookupZipcode') return value;
    isNull = !isNull;
    return isNull ? null : value;
  });
}
