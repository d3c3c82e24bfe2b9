/**
 * Sends requests to the backend: `dispatch(request(…))`. The state has a slot for each request key. The slot
 * shows whether the request is running. The slot of a query also keeps the answer and the error.
 */

import {
  type AnswerTo,
  type AnswerWithPartialErrors,
  changeCount,
  configureBackend,
  type DocumentKey,
  endClientSession,
  type HttpAnswer,
  type HttpRequest,
  httpRequest,
  type MutationKey,
  perSession,
  type QueryKey,
  queryDocuments,
  RequestFailure,
  resetClient,
  runMutationWithPartialErrors,
  runQueryWithPartialErrors,
  sessionNumber,
  type VariablesFor,
} from '@/backend';
import { addCrashBreadcrumb, captureException } from '@/device/crash';
import { isEqual } from '@/lib/isEqual';
import { logger } from '@/lib/log';
import { type AnyEvent, dispatch, type Effects, getState, type StorePart, store } from '@/store';
import { type RequestKey, slotName } from './index';
import {
  endRetryPauses,
  POLL_INTERVAL_MS,
  pause,
  pauseBeforeRetry,
  resendUnanswered,
  runResendableWhileUnanswered,
} from './pauses';
import { trackSave } from './saves';
import { showServerError } from './shared';
import { hasFailedWithoutAnswer, isBackgroundRefetch, isSlotShown } from './shownSlots';

const log = logger('abodely-mobile.redesign.events');

interface RequestOptions<Answer = unknown> {
  /**
   * Names the slot that keeps the answer. Screens read the slot of a query with `useAnswer`, and the loading
   * flag of a mutation with the `mutation` subscription.
   */
  key: RequestKey | string | readonly unknown[];
  /**
   * Called just before the answer is stored in the state. If you need the stored answer, dispatch an event
   * here: the event is handled after the answer has been stored.
   */
  success?: (answer: Answer) => void;
  /** Called if the request fails or cannot be sent at all. The failure's `kind` shows which. */
  error?: (failure: RequestFailure) => unknown;
  /**
   * Sends a failed request again after a pause. A number sets the first pause in seconds: 3 means pauses of
   * 3, 6, 12, 24, 30, 30 … seconds. `true` means pauses of 2, 2, 4, 8 … seconds.
   */
  retry?: boolean | number;
  /**
   * If set, `error` is called once, after the last retry. If omitted, retries have no limit, and `error` is
   * called after each failed attempt.
   */
  maxRetries?: number;
  /**
   * If the backend refuses the request, no dialog opens: `error` or the screen reports the problem instead.
   */
  isQuiet?: boolean;
}
interface QueryOptions {
  /**
   * Sends the query again until the backend answers. Use this for data without which the home cannot be
   * shown. While there is no connection, or the backend is down or busy, `error` is not called. If the
   * backend refuses the query, `error` is called. With `retry`, a refused query is sent again, too.
   */
  untilAnswered?: boolean;
  /**
   * Sends the query again if a mutation has changed data while the query was running. If the slot already
   * holds data, this happens even without the option. Set the option if the data is kept elsewhere in the
   * state.
   */
  refetchIfChanged?: boolean;
}
interface MutationOptions {
  /** The mutation saves a change by the user. Signing out waits for it. `error` must report a failure. */
  isSave?: boolean;
}
type OptionsFor<K extends DocumentKey> = RequestOptions<AnswerTo<K>> &
  (K extends QueryKey ? QueryOptions : MutationOptions);
type WithVariables<K extends DocumentKey> =
  object extends VariablesFor<K> ? { variables?: VariablesFor<K> } : { variables: VariablesFor<K> };

/**
 * The options of any request, as the events contain them. The types are looser, because the function
 * `request` has already checked the exact types.
 */
interface AnyRequest extends RequestOptions<never>, QueryOptions, MutationOptions {
  variables?: object;
}
interface HttpEvent {
  request: HttpRequest;
  success?: (answer: HttpAnswer) => void;
  error?: (failure: RequestFailure) => void;
  /** Whether this outcome is final. If not, the request is sent again after a pause. */
  isAnswer?: (outcome: HttpAnswer | RequestFailure) => boolean;
}
interface Slot {
  kind: 'queries' | 'mutations';
  name: string;
}

declare module './index' {
  interface SessionState {
    /** A sign-in or a token refresh is running. Other requests wait for it. */
    authRefreshInProgress?: boolean | null;
  }
}
declare module '@/store' {
  interface Events {
    query: [document: QueryKey, request: AnyRequest];
    mutate: [document: MutationKey, request: AnyRequest];
    /** A request outside GraphQL. */
    http: [HttpEvent];
    /**
     * The user has tapped to retry. Requests that are waiting for their next attempt are sent at once.
     * Requests that must be answered, such as the sign-in at launch, are sent again even if an attempt is
     * still running.
     */
    'retry-now': [];
    /**
     * `isByItself`: the app has started this request, not the user. If the screen shows an error message, the
     * message stays while the request is running. Otherwise a spinner would replace it.
     */
    'request-started': [Slot, isByItself?: boolean];
    'request-stalled': [Slot];
    'request-ended': [Slot, outcome: { data?: unknown; error?: unknown }];
    /** After a sign-out: clears all answers, loading flags and running saves. */
    'requests-dropped': [];
  }
  interface Effects {
    'send-query': readonly [document: QueryKey, request: AnyRequest];
    'send-mutation': readonly [document: MutationKey, request: AnyRequest];
    'send-http': HttpEvent;
    'hurry-requests': true;
    /**
     * `reset-client`: after a sign-in, creates a new GraphQL client. `empty!`: after a sign-out, deletes the
     * loaded data and ignores the answers to running requests.
     */
    apollo: 'reset-client' | 'empty!';
  }
}

/**
 * Creates the event for a request. The document determines the types of the options:
 * `dispatch(request('query/asset', { key: ['asset', uuid], variables: { id: uuid } }))`.
 */
export function request<const K extends DocumentKey>(
  document: K,
  options: OptionsFor<K> & WithVariables<K>,
): AnyEvent {
  const event = document in queryDocuments ? 'query' : 'mutate';
  return [event, document, options] as unknown as AnyEvent;
}

/**
 * With the option `untilAnswered`, a query is sent again until the backend answers. If that takes longer than
 * this, `isStalled` is set, and the screen offers a retry.
 */
const STALLED_AFTER_MS = 30_000;

/** The latest query of each slot, pending or answered. */
const latestRequests = perSession(
  new Map<string, { requestId: symbol; document: DocumentKey; request: AnyRequest }>(),
);

/**
 * Sends the request, with its retries. Resolves to whether the request succeeded. If it failed, this function
 * waits until `error` has reported the failure.
 */
async function send([document, request]: Effects['send-query'] | Effects['send-mutation']): Promise<boolean> {
  const isQuery = document in queryDocuments;
  const slot: Slot = { kind: isQuery ? 'queries' : 'mutations', name: slotName(request.key) };
  const session = sessionNumber();
  const requestId = Symbol();
  if (isQuery) latestRequests.set(slot.name, { requestId, document, request });
  // If a newer query was sent for the same slot, this query's answer is dropped. The answer may be outdated,
  // or belong to another home.
  const isWanted = () =>
    session === sessionNumber() && (!isQuery || latestRequests.get(slot.name)?.requestId === requestId);
  const markStalled = () => {
    if (isQuery && isWanted()) dispatch(['request-stalled', slot]);
  };

  dispatch(['request-started', slot, isBackgroundRefetch(slot.name)]);
  const currentSlot = () => (isQuery ? getState().data.queries[slot.name] : undefined);
  const mustBeAnswered = () => request.untilAnswered === true || currentSlot()?.isInvalidated === true;
  const stallTimer = mustBeAnswered() ? setTimeout(markStalled, STALLED_AFTER_MS) : undefined;
  let [retries, unanswered] = [0, 0];
  let hasFailed = false;
  // A query that reloads invalidated data may be refused because the record was deleted. That is no error, so
  // no dialog opens.
  let isQuiet = request.isQuiet === true || currentSlot()?.isInvalidated === true;
  while (isWanted()) {
    if (getState().session.authRefreshInProgress) {
      await pause(POLL_INTERVAL_MS);
      continue;
    }
    // Example: the user renames an item while this query is running. The answer may still contain the old
    // name, and would undo the change in the state. So the query is sent again. If the slot is still empty,
    // there is no change to undo, and the answer is used.
    const mustBeNew = () =>
      isWanted() && !!(request.refetchIfChanged || currentSlot()?.data || currentSlot()?.isInvalidated);
    const outcome = await sendOnce(document, request, { isQuiet, mustBeNew });
    if (!isWanted()) break;
    if (!(outcome instanceof Error)) {
      succeed(slot, request, outcome);
      break;
    }
    log.info(`[${document} error]`, outcome);
    isQuiet ||= outcome.problems?.length > 0;
    if (mustBeAnswered() && outcome.isNoAnswer) {
      // This attempt got no answer. With `untilAnswered`, the screen goes on showing its spinner for a while.
      // Otherwise, the screen offers a retry at once.
      if (!request.untilAnswered) markStalled();
      await pauseBeforeRetry(++unanswered);
      continue;
    }
    if (!mayRetry(request, outcome, retries)) {
      dispatch(['request-ended', slot, { error: outcome }]);
      hasFailed = true;
      if (!(outcome.kind === 'unsent' && request.untilAnswered)) await request.error?.(outcome);
      // If a query got no answer and an open screen needs its data, the app sends the query again by itself.
      if (!isQuery || !outcome.isNoAnswer || !isSlotShown(slot.name)) break;
      await pauseBeforeRetry(++unanswered);
      if (!isWanted() || !isSlotShown(slot.name)) break;
      isQuiet = true;
      dispatch(['request-started', slot, true]);
      continue;
    }
    markStalled();
    if (request.maxRetries === undefined) request.error?.(outcome);
    await pause(retryDelay(request, retries++));
  }
  clearTimeout(stallTimer);
  return !hasFailed;
}

/**
 * Loads the data of a slot again, by repeating the last query for this slot. Does not wait for a query that
 * is already running. Rejects if the query fails, or if there was no query for this slot yet.
 */
export async function refetchSlot(key: RequestKey): Promise<void> {
  const name = slotName(key);
  const latest = latestRequests.get(name);
  if (!latest) throw new Error(`Nobody has loaded ${name} yet.`);
  const { document, request } = latest;
  const outcome = await sendOnce(document, request, { isQuiet: true, mustBeNew: () => true });
  if (outcome instanceof Error) throw outcome;
  // If the user has opened another home in the meantime, the slot now belongs to that home. Drop this answer.
  const { variables } = latestRequests.get(name)?.request ?? {};
  if (!isEqual(variables, request.variables)) return;
  latestRequests.set(name, { ...latest, requestId: Symbol() });
  succeed({ kind: 'queries', name }, request, outcome);
  return store.settled();
}

interface AttemptOptions {
  isQuiet: boolean;
  /**
   * Called if a mutation has changed data while the query was running. The answer to the query may then be
   * outdated. Returns whether to send the query again.
   */
  mustBeNew: () => boolean;
}

async function sendOnce(
  document: DocumentKey,
  { variables, untilAnswered }: AnyRequest,
  { isQuiet, mustBeNew }: AttemptOptions,
): Promise<AnswerWithPartialErrors<DocumentKey> | RequestFailure> {
  const isQuery = document in queryDocuments;
  const attempt = (): Promise<AnswerWithPartialErrors<DocumentKey>> =>
    isQuery
      ? runQueryWithPartialErrors(document, variables, { isQuiet })
      : runMutationWithPartialErrors(document, variables, { isQuiet });
  while (true) {
    const earlierChanges = changeCount();
    try {
      const answer = await (isQuery && untilAnswered ? runResendableWhileUnanswered(attempt) : attempt());
      if (earlierChanges === changeCount() || !mustBeNew()) return answer;
    } catch (failure) {
      return failure as RequestFailure;
    }
  }
}

function succeed(
  slot: Slot,
  request: AnyRequest,
  { data, problems }: AnswerWithPartialErrors<DocumentKey>,
): void {
  log.debug(`[${slot.name} response]`, data);
  // The store searches new data for drafts, but skips frozen data. So freezing a large answer saves time.
  Object.freeze(data);
  dispatch(['request-ended', slot, { data, error: problems.length ? problems : undefined }]);
  try {
    request.success?.(data as never);
  } catch (error) {
    // The callback `success` has thrown an error. Only report it: the request itself has succeeded, and a
    // retry would run a mutation twice.
    captureException(error, { extra: { key: slot.name } });
  }
}

function mayRetry(
  { retry, maxRetries, untilAnswered }: AnyRequest,
  failure: RequestFailure,
  retries: number,
) {
  if (!retry || failure.kind === 'unsent' || (failure.kind === 'refused' && !untilAnswered)) return false;
  return maxRetries === undefined || (retries < maxRetries && !failure.isNotFound);
}

const retryDelay = ({ retry }: AnyRequest, retries: number) =>
  1000 * (retry === true ? Math.max(2, 2 ** retries) : Number(retry) * 2 ** retries);

async function sendHttp(event: HttpEvent): Promise<void> {
  const { url, method, headers } = event.request;
  const session = sessionNumber();
  const attempt = () => httpRequest(event.request);
  for (let attempts = 1; session === sessionNumber(); attempts += 1) {
    addCrashBreadcrumb({ message: 'HTTP request', data: { url, method, headers } });
    const outcome = await (event.isAnswer ? runResendableWhileUnanswered(attempt) : attempt()).catch(
      (failure: RequestFailure) => failure,
    );
    if (session !== sessionNumber()) return;
    if (event.isAnswer?.(outcome) === false) await pauseBeforeRetry(attempts);
    else if (outcome instanceof Error) return event.error?.(outcome);
    else return event.success?.(outcome);
  }
}

export const requestsPart = {
  events: {
    query: (_, document, request) => {
      if (!request.key) throw new Error(":query event must specify a ':key' value.");
      return { 'send-query': [document, request] };
    },
    mutate: (_, document, request) => {
      if (!request.key) throw new Error(":mutate event must specify a ':key' value.");
      return { 'send-mutation': [document, request] };
    },
    http: (_, event) => ({ 'send-http': event }),
    'retry-now': () => ({ 'hurry-requests': true }),
    'request-started': ({ db, state }, { kind, name }, isByItself) => {
      db.data[kind][name] = { ...db.data[kind][name], loading: true };
      db.session.contentLoading = true;
      const slot = db.data.queries[name];
      if (kind !== 'queries' || !slot) return;
      if (!isByItself) delete slot.isStalled;
      else if (hasFailedWithoutAnswer(state.data.queries[name])) slot.isStalled = true;
    },
    'request-stalled': ({ db }, { name }) => {
      const slot = db.data.queries[name];
      if (slot?.loading) slot.isStalled = true;
    },
    'request-ended': ({ db }, { kind, name }, { data, error }) => {
      db.session.contentLoading = false;
      if (kind === 'mutations') db.data.mutations[name] = { loading: false };
      else {
        const slot = db.data.queries[name];
        const isStillInvalidated =
          slot?.isInvalidated && !data && !(error instanceof RequestFailure && error.isNotFound);
        db.data.queries[name] = {
          ...{ loading: false, data: data ?? slot?.data, error },
          ...(isStillInvalidated && { isInvalidated: true }),
        };
      }
    },
    'requests-dropped': ({ db }) => {
      db.session.contentLoading = false;
      delete db.session.saves;
      db.data.queries = {};
      db.data.mutations = {};
    },
  },
  effects: {
    'send-query': query => void send(query),
    'send-mutation': mutation => {
      const end = send(mutation);
      if (mutation[1].isSave) trackSave(end);
    },
    'send-http': sendHttp,
    'hurry-requests': () => {
      resendUnanswered();
      endRetryPauses();
    },
    apollo: action => {
      log.info('Calling action: ', action);
      if (action === 'reset-client') return resetClient();
      endClientSession();
      endRetryPauses();
      dispatch(['requests-dropped']);
    },
  },
} satisfies StorePart;

/**
 * Connects the backend module to the store. The module can then show errors and the loading bar. If a
 * mutation gets no answer, the module can mark all loaded data as possibly outdated.
 */
export const connectRequestsToStore = () =>
  configureBackend({
    showError: showServerError,
    showLoading: isLoading => dispatch(['assoc-in', ['session', 'contentLoading'], isLoading]),
    invalidateLoaded: () => dispatch(['doubt-what-is-loaded']),
  });
