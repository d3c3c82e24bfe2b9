import type { ApolloClient, FetchPolicy } from '@apollo/client';
import type { DocumentNode } from 'graphql';
import { addCrashBreadcrumb, captureException } from '@/device/crash';
import { logger } from '@/lib/log';
import { graphqlClient, sessionNumber } from './client';
import { app } from './configure';
import { failureOf, problemsOf, RequestFailure, type RequestProblem, signedOut } from './failure';
import { documentSource } from './graphql';
import {
  type AnswerTo,
  type DocumentKey,
  mutationDocuments,
  queryDocuments,
  type VariablesFor,
} from './registry';
import { areRequiredVariablesPresent } from './requiredVariables';
import type { Answer, Variables } from './types';

const log = logger('abodely-mobile.redesign.net.graphql');

/** A document, or its key in the registry. */
export type Source = DocumentKey | DocumentNode;
export type AnswerFrom<S> = S extends DocumentKey ? AnswerTo<S> : Answer<S>;
export type VariablesFrom<S> = S extends DocumentKey ? VariablesFor<S> : Variables<S>;
/** The variables may be left out when none is needed. */
type Arguments<S, Options> =
  object extends VariablesFrom<S>
    ? [variables?: VariablesFrom<S>, options?: Options]
    : [variables: VariablesFrom<S>, options?: Options];

export interface QueryOptions {
  /** Default: what the cache holds, if it holds everything. */
  fetchPolicy?: FetchPolicy;
}
export interface MutationOptions {
  /** Sends it under this token: for what is left to do when the user has signed out. */
  authToken?: string;
}

/** An answer, and the errors that came beside it. */
export interface Received<S> {
  data: AnswerFrom<S>;
  problems: readonly RequestProblem[];
}

/**
 * Asks the backend, and gives the answer with its partial errors. Fails with a `RequestFailure` when nothing
 * came of what was asked for. Errors of the backend have been shown to the user then.
 */
export async function sendQuery<S extends Source>(
  source: S,
  variables: object = {},
  { fetchPolicy = 'cache-first' }: QueryOptions = {},
): Promise<Received<S>> {
  const query = typeof source === 'string' ? queryDocuments[source as keyof typeof queryDocuments] : source;
  if (!query) throw new Error('No query found for');
  const document = query as DocumentNode;
  log.debug('[query]', documentSource(document), variables);
  note('Querying', { query: documentSource(document), variables });
  const isFresh = fetchPolicy === 'network-only';
  return receive(document, variables, 'query', client => {
    if (isFresh) forgetHomes(client);
    return client.query({
      query: document,
      variables,
      fetchPolicy: isFresh ? 'no-cache' : fetchPolicy,
      errorPolicy: 'all',
      context: { document },
    });
  });
}

export async function sendMutation<S extends Source>(
  source: S,
  variables: object = {},
  { authToken }: MutationOptions = {},
): Promise<Received<S>> {
  const mutation =
    typeof source === 'string' ? mutationDocuments[source as keyof typeof mutationDocuments] : source;
  if (!mutation) throw new Error('No mutation found for');
  const document = mutation as DocumentNode;
  log.info('[mutate]', documentSource(document), variables);
  note('Sending mutation', { mutation: documentSource(document), variables });
  return receive(document, variables, 'mutation', async client => {
    const answer = await client.mutate({
      mutation: document,
      variables,
      fetchPolicy: 'no-cache',
      errorPolicy: 'all',
      context: { authToken, document },
    });
    forgetHomes(client);
    return answer;
  });
}

/**
 * The client keeps answers for who asks the same again, such as a search. Homes pass it by: to keep a thousand
 * items blocks the app for a second, and nobody could tell which of them a change makes out of date.
 */
function forgetHomes({ cache }: ApolloClient): void {
  for (const fieldName of ['entity', 'lookupEntity']) cache.evict({ id: 'ROOT_QUERY', fieldName });
}

/** Asks the backend: `const { lookupZipcode } = await runQuery('query/zip-lookup', { zipcode })`. */
export const runQuery = async <const S extends Source>(
  source: S,
  ...args: Arguments<S, QueryOptions>
): Promise<AnswerFrom<S>> => (await sendQuery(source, ...(args as [object?, QueryOptions?]))).data;

/**
 * Has the backend change something. It is done only when this resolves; a refusal, a lost connection and a
 * missing answer all reject with a `RequestFailure`.
 */
export const runMutation = async <const S extends Source>(
  source: S,
  ...args: Arguments<S, MutationOptions>
): Promise<AnswerFrom<S>> => (await sendMutation(source, ...(args as [object?, MutationOptions?]))).data;

const note = (message: string, data: Record<string, unknown>) =>
  addCrashBreadcrumb({ message, category: 'GraphQL', data });

async function receive<S>(
  document: DocumentNode,
  variables: object,
  kind: 'query' | 'mutation',
  send: (client: ApolloClient) => Promise<{ data?: unknown; error?: unknown }>,
): Promise<Received<S>> {
  if (!areRequiredVariablesPresent(document, variables as Record<string, unknown>)) {
    const message = `${kind === 'query' ? 'Query' : 'Mutation'} variables missing required values`;
    const extra = { variables, [kind]: documentSource(document) };
    log.error(`${message}:`, extra);
    const failure = new RequestFailure('unsent', message);
    captureException(failure, { extra });
    throw failure;
  }
  const session = sessionNumber();
  const { data, error } = await send(graphqlClient()).catch(error => ({ data: undefined, error }));
  if (session !== sessionNumber()) throw signedOut();

  const problems = problemsOf(error);
  if (problems[0]) {
    log.info(`[ERROR] GraphQL ${kind} error`, problems);
    app.showError(problems[0]);
  }
  const fields = Object.values(data ?? {});
  const isAnswered =
    kind === 'query'
      ? data && !(error && isEmpty(data))
      : fields.length > 0 && fields.every(field => field !== null);
  if (isAnswered) return { data: data as AnswerFrom<S>, problems };

  const failure = error
    ? failureOf(error)
    : new RequestFailure('refused', 'The answer lacks what was asked for.');
  if (failure.kind !== 'unsent') captureException(failure, { extra: { type: `${kind}-error` } });
  throw failure;
}

/** Whether nothing of what was asked for is there, however deep it would stand. */
function isEmpty(value: unknown): boolean {
  if (value === null || typeof value !== 'object') return value === null;
  return (
    !Array.isArray(value) &&
    Object.entries(value).every(([name, field]) => name === '__typename' || isEmpty(field))
  );
}
