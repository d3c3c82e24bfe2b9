import type { ApolloClient } from '@apollo/client';
import type { DocumentNode } from 'graphql';
import { addCrashBreadcrumb, captureException } from '@/device/crash';
import type { Id, Uuid } from '@/lib/ids';
import { logger } from '@/lib/log';
import { graphqlClient } from './client';
import { backendCallbacks } from './configure';
import { failureOf, problemsOf, RequestFailure, type RequestProblem } from './failure';
import { documentTextForLog } from './graphql';
import {
  type AnswerTo,
  type DocumentKey,
  type MutationKey,
  mutationDocuments,
  type QueryKey,
  queryDocuments,
  type VariablesFor,
} from './registry';
import { areRequiredVariablesNonNull } from './requiredVariables';
import { ifStillSignedIn } from './session';
import { withAdaptiveTimeLimit } from './timeLimit';

const log = logger('abodely-mobile.redesign.net.graphql');

/**
 * Makes it a type error to pass a variable that the document does not declare. Such a variable would be
 * dropped silently. `Names` are the names of the variables that are passed.
 */
type Declared<Variables, Names extends PropertyKey> = Variables & {
  [Name in Names]?: Name extends keyof Variables ? Variables[Name] : never;
};
/** The variables can be omitted if the document requires none. */
type Arguments<K extends DocumentKey, Names extends PropertyKey, Options> =
  object extends VariablesFor<K>
    ? [variables?: Declared<VariablesFor<K>, Names>, options?: Options]
    : [variables: Declared<VariablesFor<K>, Names>, options?: Options];

interface QueryOptions {
  /**
   * Shows no dialog for errors from the backend. Set this if the user has already seen the error, or does not
   * need to see it.
   */
  isQuiet?: boolean;
  /**
   * Rejects any answer that contains errors, even if it also contains data, because some records may be
   * missing from the data. Set this if a missing record would be taken for a deleted one.
   */
  rejectPartial?: boolean;
}
interface MutationOptions extends Pick<QueryOptions, 'isQuiet'> {
  /**
   * Sent instead of the current user's token. Needed for a mutation that is sent after the user has signed
   * out, such as the deletion of the push token.
   */
  authToken?: string;
}

/**
 * The GraphQL client caches the answers to these queries only. Caching a home with a thousand items would
 * block the app for a second, and the cache cannot know which records a change makes out of date.
 */
const cachedQueries: ReadonlySet<unknown> = new Set([
  queryDocuments['query/entity-search-query'],
  queryDocuments['query/search-models'],
  queryDocuments['query/zip-lookup'],
]);

/** Mutations that change nothing the app shows, so loaded data stays valid. */
const changelessMutations: ReadonlySet<unknown> = new Set([
  mutationDocuments['mutation/app-register-mutation'],
  mutationDocuments['mutation/app-update-device-token'],
  mutationDocuments['mutation/app-delete-device-token'],
  mutationDocuments['mutation/generate-form-data-upload'],
]);

/**
 * The app does not use the data that these mutations return, so it may be null. Any other mutation counts as
 * failed if it returns no data.
 */
const mutationsWithOptionalAnswer: ReadonlySet<unknown> = new Set([
  mutationDocuments['mutation/answer-vote-up'],
  mutationDocuments['mutation/app-delete-device-token'],
  mutationDocuments['mutation/app-register-mutation'],
  mutationDocuments['mutation/app-update-device-token'],
  mutationDocuments['mutation/asset-cancel-transcription'],
  mutationDocuments['mutation/content-delete'],
  mutationDocuments['mutation/ignore-suggested-asset'],
  mutationDocuments['mutation/property-delete'],
  mutationDocuments['mutation/recall-status-update'],
  mutationDocuments['mutation/service-provider-delete'],
  mutationDocuments['mutation/service-provider-update'],
  mutationDocuments['mutation/set-asset-primary-image'],
  mutationDocuments['mutation/set-notification-read'],
  mutationDocuments['mutation/task-delete'],
  mutationDocuments['mutation/update-asset-purchase-data'],
  mutationDocuments['mutation/user-question-create'],
  mutationDocuments['mutation/user-referral-create'],
]);

let changes = 0;
/**
 * The number of mutations that have changed data, or may have. If this number grows while a query is running,
 * the query's answer may be out of date.
 */
export const changeCount = () => changes;

/** If the backend reports problems, `data` may lack some of the requested data. */
export interface AnswerWithPartialErrors<K extends DocumentKey> {
  data: AnswerTo<K>;
  problems: readonly RequestProblem[];
}

/**
 * Runs a query. If the backend sends only part of the data, this resolves to that part and the errors. If
 * there is no data at all, it rejects with a `RequestFailure`. Unless `isQuiet` is set, a dialog shows the
 * first error.
 */
export async function runQueryWithPartialErrors<K extends DocumentKey>(
  key: K,
  variables: object = {},
  options: QueryOptions = {},
): Promise<AnswerWithPartialErrors<K>> {
  const query = queryDocuments[key as QueryKey];
  if (!query) throw new Error('No query found for');
  const document = query as DocumentNode;
  log.debug('[query]', documentTextForLog(document), variables);
  addBreadcrumb('Querying', { query: documentTextForLog(document), variables });
  const isCached = cachedQueries.has(document);
  return execute(document, variables, { kind: 'query', ...options }, client =>
    withAdaptiveTimeLimit(document, timeLimit =>
      client.query({
        query: document,
        variables,
        fetchPolicy: isCached ? 'cache-first' : 'no-cache',
        errorPolicy: 'all',
        // If an equal query is already running, send this one all the same. The earlier query may return data
        // from before a change.
        context: { document, timeLimit, queryDeduplication: isCached },
      }),
    ),
  );
}

export async function runMutationWithPartialErrors<K extends DocumentKey>(
  key: K,
  variables: object = {},
  { authToken, isQuiet }: MutationOptions = {},
): Promise<AnswerWithPartialErrors<K>> {
  const mutation = mutationDocuments[key as MutationKey];
  if (!mutation) throw new Error('No mutation found for');
  const document = mutation as DocumentNode;
  log.info('[mutate]', documentTextForLog(document), variables);
  addBreadcrumb('Sending mutation', { mutation: documentTextForLog(document), variables });
  return execute(document, variables, { kind: 'mutation', isQuiet }, client =>
    client.mutate({
      mutation: document,
      variables,
      fetchPolicy: 'no-cache',
      errorPolicy: 'all',
      context: { authToken, document },
    }),
  );
}

/** Runs a query: `const { lookupZipcode } = await runQuery('query/zip-lookup', { zipcode })`. */
export const runQuery = async <K extends QueryKey, Names extends PropertyKey>(
  key: K,
  ...args: Arguments<K, Names, QueryOptions>
): Promise<AnswerTo<K>> => (await runQueryWithPartialErrors(key, ...args)).data;

/**
 * Runs a mutation. If this resolves, the change was made. After a refusal, a lost connection or an incomplete
 * answer this rejects with a `RequestFailure`.
 */
export const runMutation = async <K extends MutationKey, Names extends PropertyKey>(
  key: K,
  ...args: Arguments<K, Names, MutationOptions>
): Promise<AnswerTo<K>> => (await runMutationWithPartialErrors(key, ...args)).data;

const addBreadcrumb = (message: string, data: Record<string, unknown>) =>
  addCrashBreadcrumb({ message, category: 'GraphQL', data });

async function execute<K extends DocumentKey>(
  document: DocumentNode,
  variables: object,
  { kind, isQuiet, rejectPartial }: QueryOptions & { kind: 'query' | 'mutation' },
  send: (client: ApolloClient) => Promise<{ data?: unknown; error?: unknown }>,
): Promise<AnswerWithPartialErrors<K>> {
  if (!areRequiredVariablesNonNull(document, variables as Record<string, unknown>)) {
    const message = `${kind === 'query' ? 'Query' : 'Mutation'} variables missing required values`;
    const extra = { variables, [kind]: documentTextForLog(document) };
    log.error(`${message}:`, extra);
    const failure = new RequestFailure('unsent', message);
    captureException(failure, { extra });
    throw failure;
  }
  const { data, error } = await ifStillSignedIn(
    send(graphqlClient()).catch(error => ({ data: undefined, error })),
  );

  const problems = problemsOf(error);
  if (problems[0]) log.info(`[ERROR] GraphQL ${kind} error`, problems);
  const showProblem = () => problems[0] && !isQuiet && backendCallbacks.showError(problems[0]);
  const fields = Object.values(data ?? {});
  const isComplete = fields.length > 0 && fields.every(field => field !== null);
  const lookupField = kind === 'query' ? lookupFieldOf(document) : undefined;
  const isNotFound = lookupField !== undefined && !error && !!data && !isComplete;
  const isAnswered =
    kind === 'query'
      ? data && !isNotFound && !(error && (rejectPartial || isEmpty(data)))
      : isComplete || (data && !error && mutationsWithOptionalAnswer.has(document));
  const isChange = kind === 'mutation' && !changelessMutations.has(document);
  if (isAnswered) {
    showProblem();
    if (isChange) changes += 1;
    return { data: data as AnswerTo<K>, problems };
  }

  const failure = error
    ? failureOf(error)
    : new RequestFailure('refused', 'The answer lacks the requested data.', { isNotFound });
  // The backend refuses queries for a home that the user no longer has. The error may not give this reason,
  // so check the list of the user's homes. The id of the home is the query's only variable.
  if (lookupField === 'entity' && failure.kind === 'refused' && !failure.isNotFound) {
    failure.isNotFound = await ifStillSignedIn(hasLostHome(Object.values(variables)[0]).catch(() => false));
  }
  // Show the backend's error, unless the user no longer has the home. In that case the caller shows a better
  // message, which contains the home's name.
  if (!(lookupField === 'entity' && failure.isNotFound)) showProblem();
  if (isChange && failure.isNoAnswer) {
    changes += 1;
    failure.mayHaveSucceeded = true;
    backendCallbacks.invalidateLoaded();
  }
  const isExpected = failure.kind === 'unsent' || (failure.isNotFound && (isQuiet || !error));
  if (!isExpected) captureException(failure, { extra: { type: `${kind}-error` } });
  throw failure;
}

/** Whether an answer contains no data: all its fields are null or empty, at any depth. */
function isEmpty(value: unknown): boolean {
  if (value === null || typeof value !== 'object') return value === null;
  return Object.entries(value).every(([name, field]) => name === '__typename' || isEmpty(field));
}

/**
 * The name of the field with which a query looks up a single record. If the record does not exist, this field
 * is null in the answer.
 */
function lookupFieldOf({ definitions: [operation] }: DocumentNode): string | undefined {
  const field = operation?.kind === 'OperationDefinition' ? operation.selectionSet.selections[0] : undefined;
  const name = field?.kind === 'Field' ? field.name.value : '';
  return ['entity', 'lookupEntity', 'lookupTask'].includes(name) ? name : undefined;
}

/** Ids of the user's homes, as the backend has them now. Rejects if the answer is missing or incomplete. */
export async function fetchHomeIds(): Promise<(Id | undefined)[]> {
  const { me } = await runQuery('query/homes', {}, { isQuiet: true, rejectPartial: true });
  if (!me) throw new RequestFailure('refused', 'The answer lacks the user.');
  return me.propertyRights.map(({ property }) => property?.id);
}

const homeIdsByRefusal = new WeakMap<RequestFailure, ReturnType<typeof fetchHomeIds>>();

/**
 * After a refusal, fetches the ids of the user's homes, to find out whether the user has lost a home. If
 * several callers do this for the same refusal, only the first call sends a query.
 */
export function fetchHomeIdsOnce(refusal: RequestFailure): ReturnType<typeof fetchHomeIds> {
  const originalRefusal = refusal.cause instanceof RequestFailure ? refusal.cause : refusal;
  const homeIds = homeIdsByRefusal.get(originalRefusal) ?? fetchHomeIds();
  homeIdsByRefusal.set(originalRefusal, homeIds);
  return homeIds;
}

/** Whether the home was deleted or the user's access has ended. Rejects if the query fails. */
export const hasLostHome = async (id: Id): Promise<boolean> => !(await fetchHomeIds()).includes(id);

/** Whether the record was deleted or the user has lost access to it. Rejects if any other error occurs. */
export async function isRecordDeleted(
  typeName: 'Asset' | 'AssetGroup' | 'Content' | 'Property',
  uuid: Uuid,
): Promise<boolean> {
  try {
    await runQuery('query/existence', { uuid, typeName }, { isQuiet: true, rejectPartial: true });
    return false;
  } catch (error) {
    if (error instanceof RequestFailure && error.isNotFound) return true;
    throw error;
  }
}
