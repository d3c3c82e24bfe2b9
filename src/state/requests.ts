/**
 * Requests as events: `query` and `mutate` keep a request's loading flag, answer and error in the slot of its
 * key, where screens read them, and hand the outcome on. See `request` for a typed way to write them.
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
  /** Names the slot: screens read it with `useAnswer`, or its loading flag with the `mutation` subscription. */
  key: RequestKey | string | readonly unknown[];
  /** It runs before the answer is in the state; an event that it dispatches is handled after that. */
  success?: (answer: Answer) => void;
  /** Also told when nothing was sent: see the failure's `kind`. */
  error?: (failure: RequestFailure) => unknown;
  /** Seconds until a failed request goes out again, doubled each time up to 30; true is 2, 2, 4 … */
  retry?: boolean | number;
  /** Without a limit each failure is told, and it goes out again all the same. */
  maxRetries?: number;
  /**
   * For what the home cannot be shown without. No answer, or a 5xx, is no failure then: the request goes out until
   * an answer comes, and `retry` also holds for refusals. When nobody is signed in any more it ends without a word.
   */
  untilAnswered?: boolean;
  /** What it asks for is held in the answer to another request, and must not come back as it was before a change. */
  refetchIfChanged?: boolean;
  /** A refusal opens no window: `error` or the slot's screen tells it. */
  isQuiet?: boolean;
  /** The user has changed something: signing out waits for it, and `error` tells when it fails. */
  isSave?: boolean;
}
type WithVariables<K extends DocumentKey> =
  object extends VariablesFor<K> ? { variables?: VariablesFor<K> } : { variables: VariablesFor<K> };

/** The options as the events carry them; `request` holds them to the document. */
interface AnyRequest extends RequestOptions<never> {
  variables?: object;
}
interface HttpEvent {
  request: HttpRequest;
  success?: (answer: HttpAnswer) => void;
  error?: (failure: RequestFailure) => void;
  /** Tells an answer from what says nothing: the request goes out until one comes. */
  isAnswer?: (outcome: HttpAnswer | RequestFailure) => boolean;
}
interface Slot {
  kind: 'queries' | 'mutations';
  name: string;
}

declare module './index' {
  interface SessionState {
    /** A sign-in or refresh is under way; requests wait for it. */
    authRefreshInProgress?: boolean | null;
  }
}
declare module '@/store' {
  interface Events {
    query: [document: QueryKey, request: AnyRequest];
    mutate: [document: MutationKey, request: AnyRequest];
    /** A request outside GraphQL. */
    http: [HttpEvent];
    /** Whatever waits for its next try, or for its answer, goes out at once, the refresh of the session too. */
    'retry-now': [];
    /** `isByItself`: nobody tapped for it, so a message that it could not be loaded stays instead of a spinner. */
    'request-started': [Slot, isByItself?: boolean];
    'request-stalled': [Slot];
    'request-ended': [Slot, outcome: { data?: unknown; error?: unknown }];
    /** The user signed out: nothing that was asked for matters any more. */
    'requests-dropped': [];
  }
  interface Effects {
    'send-query': readonly [document: QueryKey, request: AnyRequest];
    'send-mutation': readonly [document: MutationKey, request: AnyRequest];
    'send-http': HttpEvent;
    'hurry-requests': true;
    /** Replaces the GraphQL client for a new user, or empties it when one signs out. */
    apollo: 'reset-client' | 'empty!';
  }
}

/**
 * A request as an event, its options held to the document:
 * `dispatch(request('query/asset', { key: ['asset', uuid], variables: { id: uuid } }))`.
 */
export function request<const K extends DocumentKey>(
  document: K,
  options: RequestOptions<AnswerTo<K>> & WithVariables<K>,
): AnyEvent {
  const event = document in queryDocuments ? 'query' : 'mutate';
  return [event, document, options] as unknown as AnyEvent;
}

/** Milliseconds without an answer after which a slot says so. */
const STALLED_AFTER_MS = 30_000;

/** The query that each slot waits for, or was answered by. */
const latestRequests = new Map<string, { requestId: symbol; document: DocumentKey; request: AnyRequest }>();

/** Resolves to whether it went well, after `error`. */
async function send([document, request]: Effects['send-query'] | Effects['send-mutation']): Promise<boolean> {
  const isQuery = document in queryDocuments;
  const slot: Slot = { kind: isQuery ? 'queries' : 'mutations', name: slotName(request.key) };
  const session = sessionNumber();
  const requestId = Symbol();
  if (isQuery) latestRequests.set(slot.name, { requestId, document, request });
  // An older query's answer would bring back what has changed since, or another home.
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
  // What is found gone when the app looks how things stand is no error to show.
  let isQuiet = request.isQuiet === true || currentSlot()?.isInvalidated === true;
  while (isWanted()) {
    if (getState().session.authRefreshInProgress) {
      await pause(POLL_INTERVAL_MS);
      continue;
    }
    // Where nothing is held yet, a change has nothing to lose.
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
      // There is an older answer to go on with.
      if (!request.untilAnswered) markStalled();
      await pauseBeforeRetry(++unanswered);
      continue;
    }
    if (!mayRetry(request, outcome, retries)) {
      dispatch(['request-ended', slot, { error: outcome }]);
      hasFailed = true;
      if (!(outcome.kind === 'unsent' && request.untilAnswered)) await request.error?.(outcome);
      // An open screen gets its answer as soon as there is one, and nobody taps for it.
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
 * Asks once more for what a slot holds, beside a question that may still be waiting, and keeps the answer. Fails
 * without one, and where nobody has asked before: only that question tells what to ask.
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
  // The slot may be another home's by now.
  const { variables } = latestRequests.get(name)?.request ?? {};
  if (session !== sessionNumber() || !isEqual(variables, request.variables)) return;
  latestRequests.set(name, { ...latest, requestId: Symbol() });
  succeed({ kind: 'queries', name }, request, outcome);
  return store.settled();
}

interface AttemptOptions {
  isQuiet: boolean;
  /** Whether an answer that a change has overtaken is asked for once more: it may tell of the time before. */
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
  // The store looks for drafts in everything that is new; in a frozen answer, however large, it does not.
  Object.freeze(data);
  dispatch(['request-ended', slot, { data, error: problems.length ? problems : undefined }]);
  try {
    request.success?.(data as never);
  } catch (error) {
    // The request itself went well: sending it again would only do it twice.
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

/** Shows what requests say of themselves: their errors, that they are under way, and what they leave in doubt. */
export const connectRequestsToStore = () =>
  configureBackend({
    showError: showServerError,
    showLoading: isLoading => dispatch(['assoc-in', ['session', 'contentLoading'], isLoading]),
    invalidateLoaded: () => dispatch(['doubt-what-is-loaded']),
  });
