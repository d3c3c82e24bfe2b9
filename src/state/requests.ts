/**
 * Requests as events. `query` and `mutate` send a request, and keep its loading flag, answer and error in the
 * state, in the slot named by the request's key. Then they call the request's `success` or `error`. Create
 * these events with `request`, which checks the types.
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
   * Called just before the answer is stored in the state. Events that are dispatched here are handled after
   * that, so they find the answer.
   */
  success?: (answer: Answer) => void;
  /** Also called if nothing was sent: see the failure's `kind`. */
  error?: (failure: RequestFailure) => unknown;
  /**
   * Seconds until a failed request is sent again, doubled after each further failure, but never more than 30.
   * `true` means pauses of 2, 2, 4, 8 … seconds.
   */
  retry?: boolean | number;
  /** If omitted, retries have no limit, and `error` is called after each failed attempt. */
  maxRetries?: number;
  /**
   * For data without which the home cannot be shown: sends the request again until an answer comes. A missing
   * answer or a 5xx status then does not call `error`, and `retry` also applies to refusals. If the user has
   * signed out, the request ends without calling `error`.
   */
  untilAnswered?: boolean;
  /**
   * Sends the query again if something was changed before its answer came. If the slot already holds data,
   * this happens anyway. Set the option if the data is kept elsewhere in the state.
   */
  refetchIfChanged?: boolean;
  /** A refusal opens no dialog: `error` or the screen reports it instead. */
  isQuiet?: boolean;
  /** This saves a change by the user: signing out waits for it, and `error` must report a failure. */
  isSave?: boolean;
}
type WithVariables<K extends DocumentKey> =
  object extends VariablesFor<K> ? { variables?: VariablesFor<K> } : { variables: VariablesFor<K> };

/**
 * The options as part of an event, where their exact types are unknown. `request` has already checked them
 * against the document.
 */
interface AnyRequest extends RequestOptions<never> {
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
     * The user taps to retry. Requests that pause before their next attempt are sent at once. Requests that
     * must be answered, such as the sign-in at launch, are sent again even while an attempt is running.
     */
    'retry-now': [];
    /**
     * `isByItself`: the app sends the request by itself, not after a tap. Then an error message on the
     * screen stays, instead of a spinner.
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
    /** `reset-client`: creates a client after a sign-in. `empty!`: ends the session after a sign-out. */
    apollo: 'reset-client' | 'empty!';
  }
}

/**
 * Creates the event for a request. The document determines the types of the options:
 * `dispatch(request('query/asset', { key: ['asset', uuid], variables: { id: uuid } }))`.
 */
export function request<const K extends DocumentKey>(
  document: K,
  options: RequestOptions<AnswerTo<K>> & WithVariables<K>,
): AnyEvent {
  const event = document in queryDocuments ? 'query' : 'mutate';
  return [event, document, options] as unknown as AnyEvent;
}

/** After this time without an answer, a slot is marked as stalled: screens then offer a retry. */
const STALLED_AFTER_MS = 30_000;

/** The latest query of each slot, pending or answered. */
const latestRequests = new Map<string, { requestId: symbol; document: DocumentKey; request: AnyRequest }>();

/** Sends the request, with its retries. Resolves to whether it succeeded, once `error` has finished. */
async function send([document, request]: Effects['send-query'] | Effects['send-mutation']): Promise<boolean> {
  const isQuery = document in queryDocuments;
  const slot: Slot = { kind: isQuery ? 'queries' : 'mutations', name: slotName(request.key) };
  const session = sessionNumber();
  const requestId = Symbol();
  if (isQuery) latestRequests.set(slot.name, { requestId, document, request });
  // The answer to an older query is dropped: it may be outdated, or belong to another home.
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
  // Reloading invalidated data can show that a record was deleted. That is no error, so it opens no dialog.
  let isQuiet = request.isQuiet === true || currentSlot()?.isInvalidated === true;
  while (isWanted()) {
    if (getState().session.authRefreshInProgress) {
      await pause(POLL_INTERVAL_MS);
      continue;
    }
    // If something is changed while the query is running, its answer may be outdated and undo that change in
    // the slot. So the query is repeated then, unless the slot is empty and has nothing to undo.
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
      // Without `untilAnswered`, this query only renews invalidated data. Mark the slot as stalled at once,
      // so that screens do not wait for the answer.
      if (!request.untilAnswered) markStalled();
      await pauseBeforeRetry(++unanswered);
      continue;
    }
    if (!mayRetry(request, outcome, retries)) {
      dispatch(['request-ended', slot, { error: outcome }]);
      hasFailed = true;
      if (!(outcome.kind === 'unsent' && request.untilAnswered)) await request.error?.(outcome);
      // As long as a screen shows this slot, the query is retried without a tap.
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
 * Sends the latest query of a slot again, even while that query is still waiting, and stores the answer.
 * Rejects if no answer comes, or if the slot was never loaded, as its query is unknown then.
 */
export async function refetchSlot(key: RequestKey): Promise<void> {
  const name = slotName(key);
  const session = sessionNumber();
  const latest = latestRequests.get(name);
  if (!latest) throw new Error(`Nobody has loaded ${name} yet.`);
  const { document, request } = latest;
  const outcome = await sendOnce(document, request, {
    isQuiet: true,
    mustBeNew: () => session === sessionNumber(),
  });
  if (outcome instanceof Error) throw outcome;
  // In the meantime the slot may have been loaded for another home. Then this answer is dropped.
  const { variables } = latestRequests.get(name)?.request ?? {};
  if (session !== sessionNumber() || !isEqual(variables, request.variables)) return;
  latestRequests.set(name, { ...latest, requestId: Symbol() });
  succeed({ kind: 'queries', name }, request, outcome);
  return store.settled();
}

interface AttemptOptions {
  isQuiet: boolean;
  /** Whether to repeat the query if something was changed before the answer came: it may be outdated. */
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
  // When new data is stored in the state, the store searches it for drafts, unless it is frozen. For a large
  // answer this search would take long.
  Object.freeze(data);
  dispatch(['request-ended', slot, { data, error: problems.length ? problems : undefined }]);
  try {
    request.success?.(data as never);
  } catch (error) {
    // The request itself has succeeded, so this error must not cause a retry, which would repeat a mutation.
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
 * Lets the backend module show its errors and its loading state, and invalidate
 * data after unanswered mutations.
 */
export const connectRequestsToStore = () =>
  configureBackend({
    showError: showServerError,
    showLoading: isLoading => dispatch(['assoc-in', ['session', 'contentLoading'], isLoading]),
    invalidateLoaded: () => dispatch(['doubt-what-is-loaded']),
  });
