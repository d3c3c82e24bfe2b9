import type { ApolloClient } from '@apollo/client';
import type { DocumentNode } from 'graphql';
import { addCrashBreadcrumb, captureException } from '@/device/crash';
import type { Id, Uuid } from '@/lib/ids';
import { logger } from '@/lib/log';
import { graphqlClient } from './client';
import { backendCallbacks } from './configure';
import { failureOf, problemsOf, RequestFailure, type RequestProblem, signedOut } from './failure';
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
import { sessionNumber } from './session';
import { withAdaptiveTimeLimit } from './timeLimit';

const log = logger('abodely-mobile.redesign.net.graphql');

/** A variable that the document does not declare would be dropped without a word. */
type Declared<Variables, Names extends PropertyKey> = Variables & {
  [Name in Names]?: Name extends keyof Variables ? Variables[Name] : never;
};
/** The variables may be left out when none is needed. `Names` are those that are given. */
type Arguments<K extends DocumentKey, Names extends PropertyKey, Options> =
  object extends VariablesFor<K>
    ? [variables?: Declared<VariablesFor<K>, Names>, options?: Options]
    : [variables: Declared<VariablesFor<K>, Names>, options?: Options];

interface QueryOptions {
  /** The backend's errors open no window: the user has seen them, or need not. */
  isQuiet?: boolean;
  /** Fails unless the answer is free of errors: for who concludes something from what it lacks. */
  rejectPartial?: boolean;
}
interface MutationOptions extends Pick<QueryOptions, 'isQuiet'> {
  /** Sends it under this token: for what is left to do when the user has signed out. */
  authToken?: string;
}

/**
 * The client keeps these answers for who asks the same again. All others pass it by: to keep a thousand items
 * blocks the app for a second, and nobody could tell which of them a change makes out of date.
 */
const cachedQueries: ReadonlySet<unknown> = new Set([
  queryDocuments['query/entity-search-query'],
  queryDocuments['query/search-models'],
  queryDocuments['query/zip-lookup'],
]);

/** These leave everything as it was that a query could tell. */
const changelessMutations: ReadonlySet<unknown> = new Set([
  mutationDocuments['mutation/app-register-mutation'],
  mutationDocuments['mutation/app-update-device-token'],
  mutationDocuments['mutation/app-delete-device-token'],
  mutationDocuments['mutation/generate-form-data-upload'],
]);

/** Nobody reads what these answer, and it may be nothing. Any other save counts only when its answer tells of it. */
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
/** Grows with each change that was made, or may have been: what was asked for before may tell of an earlier time. */
export const changeCount = () => changes;

/** An answer, and the errors that came beside it. */
export interface AnswerWithPartialErrors<K extends DocumentKey> {
  data: AnswerTo<K>;
  problems: readonly RequestProblem[];
}

/**
 * Asks the backend, and gives the answer with its partial errors. Fails with a `RequestFailure` when nothing
 * came of what was asked for. Errors of the backend have been shown to the user then.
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
        // An equal request that is still under way may tell of the time before a change.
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

/** Asks the backend: `const { lookupZipcode } = await runQuery('query/zip-lookup', { zipcode })`. */
export const runQuery = async <K extends QueryKey, Names extends PropertyKey>(
  key: K,
  ...args: Arguments<K, Names, QueryOptions>
): Promise<AnswerTo<K>> => (await runQueryWithPartialErrors(key, ...args)).data;

/**
 * Has the backend change something. It is done only when this resolves; a refusal, a lost connection and a
 * missing answer all reject with a `RequestFailure`.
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
  const session = sessionNumber();
  const { data, error } = await send(graphqlClient()).catch(error => ({ data: undefined, error }));
  if (session !== sessionNumber()) throw signedOut();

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
  // The backend need not say why it refuses a home. Queries for an `entity` name the home in their only variable.
  if (lookupField === 'entity' && failure.kind === 'refused' && !failure.isNotFound) {
    failure.isNotFound = await hasLostHome(Object.values(variables)[0]).catch(() => false);
    if (session !== sessionNumber()) throw signedOut();
  }
  // Whoever has asked for a home that has gone says which one, and what shows now.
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

/** Whether nothing of what was asked for is there, however deep it would stand. */
function isEmpty(value: unknown): boolean {
  if (value === null || typeof value !== 'object') return value === null;
  return Object.entries(value).every(([name, field]) => name === '__typename' || isEmpty(field));
}

/** The field by which a query looks up one thing. It answers null where there is none. */
function lookupFieldOf({ definitions: [operation] }: DocumentNode): string | undefined {
  const field = operation?.kind === 'OperationDefinition' ? operation.selectionSet.selections[0] : undefined;
  const name = field?.kind === 'Field' ? field.name.value : '';
  return ['entity', 'lookupEntity', 'lookupTask'].includes(name) ? name : undefined;
}

/** The user's homes as the backend has them now. Fails when nobody knows. */
export async function fetchHomeIds(): Promise<(Id | undefined)[]> {
  const { me } = await runQuery('query/homes', {}, { isQuiet: true, rejectPartial: true });
  if (!me) throw new RequestFailure('refused', 'The answer lacks the user.');
  return me.propertyRights.map(({ property }) => property?.id);
}

const homeIdsByRefusal = new WeakMap<RequestFailure, ReturnType<typeof fetchHomeIds>>();

/** `homeIds` for whoever looks into a refusal: asked once for each refusal, however many want to know. */
export function fetchHomeIdsOnce(refusal: RequestFailure): ReturnType<typeof fetchHomeIds> {
  const originalRefusal = refusal.cause instanceof RequestFailure ? refusal.cause : refusal;
  const homeIds = homeIdsByRefusal.get(originalRefusal) ?? fetchHomeIds();
  homeIdsByRefusal.set(originalRefusal, homeIds);
  return homeIds;
}

/** Whether the user has no such home any more. Fails when nobody knows. */
export const hasLostHome = async (id: Id): Promise<boolean> => !(await fetchHomeIds()).includes(id);

/** Whether the backend has no such thing for this user. Fails when nobody knows. */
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
