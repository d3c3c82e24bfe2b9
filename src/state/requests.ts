/**
 * Requests as events: `query` and `mutate` keep a request's loading flag, answer and error in the slot of its
 * key, where screens read them, and hand the outcome on. See `request` for a typed way to write them.
 */
import {
  type AnswerTo,
  configureBackend,
  type DocumentKey,
  emptyClient,
  type HttpAnswer,
  type HttpRequest,
  httpRequest,
  type MutationKey,
  type QueryKey,
  type QueryOptions,
  queryDocuments,
  type Received,
  type RequestFailure,
  resetClient,
  sendMutation,
  sendQuery,
  sessionNumber,
  type VariablesFor,
} from '@/backend';
import { addCrashBreadcrumb, captureException } from '@/device/crash';
import { isNetworkOnline } from '@/device/network';
import { isEqual } from '@/lib/isEqual';
import { logger } from '@/lib/log';
import { type AnyEvent, dispatch, type Effects, type EventOf, type Events, type StorePart } from '@/store';
import { type RequestKey, slotName } from './index';

const log = logger('abodely-mobile.redesign.events');

/** An event that is dispatched with the outcome and the request's options, or a function called with them. */
type Outcome<T> = keyof Events | ((outcome: T, options: RequestOptions<never>) => void);

export interface RequestOptions<Answer = unknown> {
  /** Names the slot: screens read it with `useAnswer`, or its loading flag with the `mutation` subscription. */
  key: RequestKey | string | readonly unknown[];
  /** A function runs before the answer is in the state, an event after it. */
  success?: Outcome<Answer>;
  /** Also told when nothing was sent: see the failure's `kind`. */
  error?: Outcome<RequestFailure>;
  /** Seconds until a failed request goes out again, doubled each time; true is 2, 2, 4 … */
  retry?: boolean | number;
  /** How often it went out again already. */
  retries?: number;
  /** Without a limit each failure is told, and it goes out again all the same. */
  maxRetries?: number;
  /**
   * For what the home cannot be shown without. No answer is no failure then: the request goes out until one
   * comes, and only answers count as retries. When nobody is signed in any more it ends without a word.
   */
  untilAnswered?: boolean;
}
type WithVariables<K extends DocumentKey> =
  object extends VariablesFor<K> ? { variables?: VariablesFor<K> } : { variables: VariablesFor<K> };

/** The options as the events carry them; `request` holds them to the document. */
interface AnyRequest extends RequestOptions<never>, QueryOptions {
  variables?: object;
  /** Milliseconds until a request that must be answered goes out again when it was not. */
  pause?: number;
}
interface HttpEvent {
  request: HttpRequest;
  success?: Outcome<HttpAnswer>;
  error?: Outcome<RequestFailure>;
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
    /** A request outside GraphQL; it is never sent again. */
    http: [HttpEvent];
    'request-started': [Slot];
    'request-ended': [Slot, outcome: { data?: unknown; error?: unknown }];
    /** The user signed out: nothing that was asked for matters any more. */
    'requests-dropped': [];
  }
  interface Effects {
    'send-query': readonly [document: QueryKey, request: AnyRequest, isSigningIn: boolean];
    'send-mutation': readonly [document: MutationKey, request: AnyRequest, isSigningIn: boolean];
    'send-http': HttpEvent;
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
  options: RequestOptions<AnswerTo<K>> & WithVariables<K> & (K extends QueryKey ? QueryOptions : unknown),
): AnyEvent {
  const event = document in queryDocuments ? 'query' : 'mutate';
  return [event, document, options] as unknown as AnyEvent;
}

/** How often a request that waits looks whether it can go out. */
const WAITING_MS = 2000;
const LONGEST_PAUSE_MS = 30_000;

type Retries = Pick<RequestOptions, 'retry' | 'retries'>;
const retryDelay = ({ retry }: Retries) => 1000 * (retry === true ? 2 : Number(retry ?? 0));
const nextRetry = ({ retry, retries = 0 }: Retries): Retries => ({
  ...(retry !== undefined && { retry: Number(retry) * 2 }),
  retries: retries + 1,
});

const timers = new Set<ReturnType<typeof setTimeout>>();
function later(milliseconds: number, action: () => void): void {
  const timer = setTimeout(() => {
    timers.delete(timer);
    action();
  }, milliseconds);
  timers.add(timer);
}

function deliver<T>(outcome: Outcome<T> | undefined, value: T, options: unknown): void {
  if (typeof outcome === 'function') outcome(value, options as RequestOptions<never>);
  else if (outcome) dispatch([outcome, value, options] as unknown as EventOf<keyof Events>);
}

type Sent = Effects['send-query'] | Effects['send-mutation'];

/** What was asked for last in each query slot. */
const lastAsked = new Map<string, Pick<AnyRequest, 'variables'>>();

function send([document, request, isSigningIn]: Sent): void {
  const isQuery = document in queryDocuments;
  const noun = isQuery ? 'query' : 'mutation';
  const slot: Slot = { kind: isQuery ? 'queries' : 'mutations', name: slotName(request.key) };

  if (isQuery) lastAsked.set(slot.name, request);
  /** Something else was asked for in the same place, such as another home: a late answer must not take it. */
  const isOvertaken = () => isQuery && !isEqual(lastAsked.get(slot.name)?.variables, request.variables);

  const sendAgain = (changes: Partial<AnyRequest>) => {
    if (isOvertaken()) return;
    const { retries, maxRetries } = request;
    log.debug(`Retrying ${noun}`, `(${retries ?? ''}${maxRetries ? `/${maxRetries}` : ''})`);
    const next = { ...request, ...changes };
    dispatch(isQuery ? ['query', document as QueryKey, next] : ['mutate', document as MutationKey, next]);
  };
  if (isSigningIn) {
    later(WAITING_MS, () => sendAgain(request.untilAnswered ? {} : nextRetry(request)));
    return;
  }

  const succeed = ({ data, problems }: Received<DocumentKey>) => {
    log.debug(`[${noun} response]`, data);
    // The store looks for drafts in everything that is new; in a frozen answer, however large, it does not.
    Object.freeze(data);
    dispatch(['request-ended', slot, { data, error: problems.length ? problems : undefined }]);
    try {
      deliver(request.success as Outcome<unknown>, data, request);
    } catch (error) {
      // The request itself went well: sending it again would only do it twice.
      captureException(error, { extra: { document } });
    }
  };

  const fail = (failure: RequestFailure) => {
    log.info(`[${noun} error]`, failure);
    const { retry, retries = 0, maxRetries, untilAnswered } = request;

    if (untilAnswered && failure.kind === 'unanswered') {
      const { pause = WAITING_MS } = request;
      const sendWhenOnline = () => {
        if (isNetworkOnline()) sendAgain({ pause: Math.min(2 * pause, LONGEST_PAUSE_MS) });
        else later(WAITING_MS, sendWhenOnline);
      };
      later(pause, sendWhenOnline);
      return;
    }
    const isUnsent = failure.kind === 'unsent';
    const isRefusal = failure.kind === 'refused' && (!untilAnswered || failure.isNotFound);
    const mayRetry = retry && !isUnsent && !isRefusal;
    if (!mayRetry || retries >= (maxRetries ?? 0)) {
      dispatch(['request-ended', slot, { error: failure }]);
      if (!(isUnsent && untilAnswered)) deliver(request.error, failure, request);
    }
    if (mayRetry && retries < (maxRetries ?? Number.POSITIVE_INFINITY)) {
      later(retryDelay(request), () => sendAgain(nextRetry(request)));
    }
  };

  const session = sessionNumber();
  dispatch(['request-started', slot]);
  const answer = isQuery
    ? sendQuery(document as QueryKey, request.variables, request)
    : sendMutation(document as MutationKey, request.variables);
  answer.then(
    received => {
      if (!isOvertaken()) succeed(received);
    },
    failure => {
      if (session === sessionNumber() && !isOvertaken()) fail(failure);
    },
  );
}

export const requestsPart = {
  events: {
    query: ({ state }, document, request) => {
      if (!request.key) throw new Error(":query event must specify a ':key' value.");
      return { 'send-query': [document, request, state.session.authRefreshInProgress === true] };
    },
    mutate: ({ state }, document, request) => {
      if (!request.key) throw new Error(":mutate event must specify a ':key' value.");
      return { 'send-mutation': [document, request, state.session.authRefreshInProgress === true] };
    },
    http: (_, event) => ({ 'send-http': event }),
    'request-started': ({ db }, { kind, name }) => {
      db.data[kind][name] = { ...db.data[kind][name], loading: true };
      db.session.contentLoading = true;
    },
    'request-ended': ({ db }, { kind, name }, { data, error }) => {
      db.session.contentLoading = false;
      if (kind === 'mutations') db.data.mutations[name] = { loading: false };
      else {
        const slot = db.data.queries[name];
        db.data.queries[name] = { loading: false, data: data ?? slot?.data, error };
      }
    },
    'requests-dropped': ({ db }) => {
      db.session.contentLoading = false;
      db.data.queries = {};
      db.data.mutations = {};
    },
  },
  effects: {
    'send-query': send,
    'send-mutation': send,
    'send-http': ({ request, success, error }) => {
      const { url, method, headers } = request;
      addCrashBreadcrumb({ message: 'HTTP request', data: { url, method, headers } });
      const options = { request, success, error };
      httpRequest(request).then(
        answer => deliver(success, answer, options),
        failure => deliver(error, failure, options),
      );
    },
    apollo: action => {
      log.info('Calling action: ', action);
      if (action === 'reset-client') return resetClient();
      for (const timer of timers) clearTimeout(timer);
      timers.clear();
      emptyClient();
      dispatch(['requests-dropped']);
    },
  },
} satisfies StorePart;

/** Shows what requests say of themselves: their errors, and that they are under way. */
export const connectRequests = () =>
  configureBackend({
    showError: problem => dispatch(['toggle-error-modal', problem]),
    showLoading: isLoading => dispatch(['assoc-in', ['session', 'contentLoading'], isLoading]),
  });
