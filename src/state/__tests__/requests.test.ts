/*
 * Checks when requests are sent, repeated, dropped and reloaded, and what the state holds
 * meanwhile. The backend calls and the network check are mocked, while the store and its request,
 * invalidation and shared parts are real. A typical test dispatches `request(...)`, moves the fake
 * clock, then compares the sends counted by `send` and the answer that `answerIn` reads from the
 * state. The parts are registered once, but the state and the mocks start afresh for each test.
 */
import {
  changeCount,
  RequestFailure,
  runMutationWithPartialErrors,
  runQueryWithPartialErrors,
} from '@/backend';
import { isNetworkOnline } from '@/device/network';
import { asId } from '@/lib/ids';
import { setLogLevel } from '@/lib/log';
import { initialState } from '@/state/initial';
import { fetchLatestAnswer, invalidationPart } from '@/state/invalidation';
import { request, requestsPart } from '@/state/requests';
import { trackSave } from '@/state/saves';
import { answerIn, sharedEvents } from '@/state/shared';
import { markSlotShown } from '@/state/shownSlots';
import { dispatch, getState, store } from '@/store';

jest.mock('@/backend', () => ({
  ...jest.requireActual('@/backend'),
  runQueryWithPartialErrors: jest.fn(),
  runMutationWithPartialErrors: jest.fn(),
  changeCount: jest.fn(),
}));
jest.mock('@/device/network', () => ({ isNetworkOnline: jest.fn() }));

const send = runQueryWithPartialErrors as jest.Mock;
const setOnline = (online: boolean) => (isNetworkOnline as jest.Mock).mockReturnValue(online);
const status = { data: { systemStatus: { message: '24' } }, problems: [] };
/**
 * The message equals the kind, so `toThrow('unanswered')` further down also tells which failure
 * came through.
 */
const failure = (kind: RequestFailure['kind']) => new RequestFailure(kind, kind);

beforeAll(() => {
  setLogLevel('fatal');
  store.register(requestsPart);
  store.register({ events: sharedEvents });
  store.register(invalidationPart);
});
beforeEach(() => {
  jest.useFakeTimers();
  // This also removes the return values that earlier tests set, so `setOnline` has to follow.
  // Until a test sets numbers, `changeCount` returns undefined each time.
  jest.resetAllMocks();
  setOnline(true);
  store.reset(initialState());
});
afterEach(() => {
  // Ends the requests that are still waiting for a retry.
  requestsPart.effects.apollo('empty!');
  jest.useRealTimers();
});

const seconds = (n: number) => jest.advanceTimersByTimeAsync(n * 1000);
/** The seconds at which requests were sent, within ten minutes. */
async function sendingTimes(sent: jest.Mock = send) {
  const times: number[] = [];
  // Time moves one second at a time, after a first step of 0 ms for requests sent at once. A
  // second in which two requests were sent is listed twice.
  for (let second = 0; second <= 600; second += 1) {
    await seconds(second === 0 ? 0 : 1);
    while (times.length < sent.mock.calls.length) times.push(second);
  }
  return times;
}

// `times` are the seconds of the sends, `deliveries` the calls of the `error` callback. With
// `retry: 2` the pauses are 2, 4, 8, 16 and 30 s, so the five retries come at 2, 6, 14, 30 and 60.
// With `retry: true` they are 2, 2 and 4 s. A limited series reports its failure once, however
// many sends failed. In these rows, a refusal is repeated only where `retry` and `untilAnswered`
// are both set.
test.each([
  ['no retry', {}, 'unanswered', [0], 1],
  ['2 s, at most 5', { retry: 2, maxRetries: 5 }, 'unanswered', [0, 2, 6, 14, 30, 60], 1],
  ['true, at most 3', { retry: true, maxRetries: 3 }, 'failed', [0, 2, 4, 8], 1],
  ['a refusal is not retried', { retry: 2, maxRetries: 5 }, 'refused', [0], 1],
  ['an unsent request is not retried', { retry: true }, 'unsent', [0], 1],
  ['refused until answered', { retry: true, maxRetries: 2, untilAnswered: true }, 'refused', [0, 2, 4], 1],
  ['signed out until answered', { retry: true, maxRetries: 5, untilAnswered: true }, 'unsent', [0], 0],
] as const)('retries: %s', async (_, retries, kind, times, deliveries) => {
  const error = jest.fn();
  send.mockRejectedValue(failure(kind));
  dispatch(request('query/system-status', { key: 'system-status', error, ...retries }));
  expect(await sendingTimes()).toEqual(times);
  expect(error).toHaveBeenCalledTimes(deliveries);
  expect(answerIn(getState(), 'system-status')).toMatchObject({ loading: false, error: { kind } });
  expect(getState().session.contentLoading).toBe(false);
});

test('without a limit each failure is reported to the caller, but only the first opens a dialog', async () => {
  const error = jest.fn();
  send.mockRejectedValue(new RequestFailure('refused', 'No.', { problems: [{ status: 404 }] }));
  dispatch(request('query/system-status', { key: 'system-status', error, retry: true, untilAnswered: true }));
  // By 8 s the sends at 0, 2, 4 and 8 have failed. Without `maxRetries` the series has no last
  // failure to wait for, so each one is reported.
  await seconds(8);
  expect(send.mock.calls.map(([, , { isQuiet }]) => isQuiet)).toEqual([false, true, true, true]);
  expect(error).toHaveBeenCalledTimes(4);
});

test('a 5xx status is retried at most every 30 s, or at once when the user retries', async () => {
  send.mockRejectedValue(new RequestFailure('failed', 'Busy.', { status: 503 }));
  dispatch(request('query/system-status', { key: 'system-status', untilAnswered: true }));
  // The pauses are 2, 4, 8, 16 and then 30 s. The sends go on for the whole ten minutes, so only
  // the first seven are compared.
  expect((await sendingTimes()).slice(0, 7)).toEqual([0, 2, 6, 14, 30, 60, 90]);
  expect(answerIn(getState(), 'system-status')).toEqual({ loading: true, isStalled: true });
  send.mockResolvedValue(status);
  dispatch(['retry-now']);
  // The clock does not move, so the answer comes from `retry-now` and not from the next planned
  // retry.
  await seconds(0);
  expect(answerIn(getState(), 'system-status')).toEqual({ loading: false, data: status.data });
});

test('an unanswered query is retried for all screens of its slot together, until the last one closes', async () => {
  // Two screens show the slot, and each function in this array closes one of them.
  const hide = [markSlotShown('system-status'), markSlotShown('system-status')];
  const ask = () => dispatch(request('query/system-status', { key: 'system-status' }));
  const sentWithin = async (time: number) => {
    send.mockClear();
    await seconds(time);
    return send.mock.calls.length;
  };
  send.mockRejectedValue(failure('unanswered'));
  ask();
  // The sends come at 0, 2 and 6 s. The next would be due at 14 s.
  expect(await sentWithin(13)).toBe(3);
  // After a new query, the pauses between retries are short again.
  ask();
  expect(await sentWithin(13)).toBe(3);
  hide.pop()?.();
  // The retry due 14 s after the second query still comes, because one screen is left open.
  expect(await sentWithin(2)).toBe(1);

  // While the app repeats the query by itself, the screen keeps its error message and shows no spinner.
  send.mockReturnValue(new Promise(() => {}));
  // The next pause is 16 s, so within this time a retry starts, and it then stays without an
  // answer.
  await seconds(16);
  expect(answerIn(getState(), 'system-status')).toMatchObject({ loading: true, isStalled: true });
  ask();
  await seconds(0);
  expect(answerIn(getState(), 'system-status')?.isStalled).toBeUndefined();

  send.mockRejectedValue(failure('unanswered'));
  ask();
  await seconds(0);
  hide.pop()?.();
  expect(await sentWithin(99)).toBe(0);

  hide.push(markSlotShown('system-status'));
  send.mockRejectedValueOnce(failure('unanswered')).mockRejectedValue(failure('refused'));
  ask();
  // The query itself and one retry after 2 s, whose refusal ends the series.
  expect(await sentWithin(99)).toBe(2);
  hide.pop()?.();
});

test('a request that must be answered waits for the connection and then succeeds', async () => {
  const error = jest.fn();
  setOnline(false);
  send.mockRejectedValue(failure('unanswered'));
  dispatch(
    request('query/system-status', { key: 'system-status', error, untilAnswered: true, maxRetries: 5 }),
  );
  await seconds(300);
  // The first attempt is made even without a connection. The retries then wait, and the waiting
  // does not use up the limit of 5.
  expect(send).toHaveBeenCalledTimes(1);
  setOnline(true);
  send.mockResolvedValue(status);
  await seconds(2);
  expect(answerIn(getState(), 'system-status')?.data?.systemStatus?.message).toBe('24');
  expect(error).not.toHaveBeenCalled();
});

test('a request that must be answered is not repeated after a refusal', async () => {
  send.mockRejectedValueOnce(failure('unanswered')).mockRejectedValue(failure('refused'));
  // Without `retry`, a refusal ends the series. In the table above, `retry: true` together with
  // `untilAnswered` goes on after one.
  dispatch(request('query/system-status', { key: 'system-status', untilAnswered: true }));
  expect(await sendingTimes()).toEqual([0, 2]);
});

test('a request made during a sign-in is sent after it', async () => {
  (runMutationWithPartialErrors as jest.Mock).mockResolvedValue({ data: {}, problems: [] });
  dispatch(['assoc-in', ['session', 'authRefreshInProgress'], true]);
  dispatch(request('mutation/set-notification-read', { key: 'read', variables: { ids: [] } }));
  await seconds(5);
  expect(runMutationWithPartialErrors).not.toHaveBeenCalled();
  dispatch(['assoc-in', ['session', 'authRefreshInProgress'], false]);
  await seconds(1);
  expect(runMutationWithPartialErrors).toHaveBeenCalledTimes(1);
});

test('the answer is in the state before the success event is handled', async () => {
  const seen: unknown[] = [];
  const look = () => void seen.push(answerIn(getState(), 'system-status')?.data);
  store.register({ events: { 'content-updated': look } });
  send.mockResolvedValue(status);
  const success = () => dispatch(['content-updated']);
  dispatch(request('query/system-status', { key: 'system-status', success }));
  await seconds(0);
  expect(seen).toEqual([status.data]);
});

// The first request takes 3 s and the second 1 s, so the answer with the id 'old' arrives last and
// must be dropped. In the second row both ask for the same home, so the variables alone cannot
// tell which answer is the newer one.
test.each([
  ['another home', 'slow'],
  ['the same home', 'quick'],
])('a late answer about %s does not replace the newest one', async (_, first) => {
  const success = jest.fn();
  const answerAfter = (milliseconds: number, id: string) => () =>
    new Promise(resolve => setTimeout(resolve, milliseconds, { data: { property: { id } }, problems: [] }));
  send.mockImplementationOnce(answerAfter(3000, 'old')).mockImplementationOnce(answerAfter(1000, 'quick'));
  for (const id of [first, 'quick'].map(asId))
    dispatch(request('query/property', { key: 'selected-property-data', variables: { id }, success }));
  await seconds(5);
  expect(answerIn(getState(), 'selected-property-data')).toMatchObject({
    loading: false,
    data: { property: { id: 'quick' } },
  });
  expect(success).toHaveBeenCalledTimes(1);
});

test.each([
  ['there was an earlier answer', ['first'], {}],
  ['it is a reload', [], { refetchIfChanged: true }],
])('an answer overtaken by a change is requested once more if %s', async (_, earlier, options) => {
  const status = (message: string) => ({ data: { systemStatus: { message } }, problems: [] });
  const ask = () => dispatch(request('query/system-status', { key: 'system-status', ...options }));
  const changes = changeCount as jest.Mock;
  for (const message of earlier) {
    send.mockResolvedValueOnce(status(message));
    ask();
    await seconds(0);
  }
  // The count is 1 at the first look and 2 from then on, as if something was changed while the
  // request was under way. It then stays at 2, so the repeated request is not overtaken again.
  changes.mockReturnValueOnce(1).mockReturnValue(2);
  send.mockResolvedValueOnce(status('before the change')).mockResolvedValueOnce(status('after it'));
  ask();
  await seconds(0);
  expect(answerIn(getState(), 'system-status')?.data?.systemStatus?.message).toBe('after it');
});

test('an unanswered change invalidates all loaded data until each slot was reloaded', async () => {
  const reload = jest.fn(() => ({ dispatch: request('query/system-status', { key: 'system-status' }) }));
  store.register({ events: { 'reload-household': reload } });
  send.mockResolvedValueOnce(status);
  dispatch(request('query/system-status', { key: 'system-status' }));
  await seconds(0);

  setOnline(false);
  send.mockRejectedValue(failure('unanswered'));
  for (let failures = 0; failures < 3; failures += 1) dispatch(['doubt-what-is-loaded']);
  await seconds(40);
  // Three doubts cause one reload. The two sends are the query from before and the reload's own,
  // which failed and now waits for the connection.
  expect([reload.mock.calls.length, send.mock.calls.length]).toEqual([1, 2]);
  await expect(fetchLatestAnswer('system-status')).rejects.toThrow('unanswered');

  // The earlier query is waiting for its next retry. `fetchLatestAnswer` does not wait for it, but sends its
  // own query at once.
  const now = { systemStatus: { message: 'now' } };
  send.mockResolvedValue({ data: now, problems: [] });
  await expect(fetchLatestAnswer('system-status')).resolves.toBe(now);
  setOnline(true);
  await seconds(60);
  // Send 3 was the failed `fetchLatestAnswer` and send 4 the successful one. The waiting retry is
  // dropped, although the phone is online again.
  expect(send).toHaveBeenCalledTimes(4);
  expect(answerIn(getState(), 'system-status')).toEqual({ loading: false, data: now });

  dispatch(['doubt-what-is-loaded']);
  await seconds(0);
  // Comes before the planned reload has run and must cancel it, so the count of reloads stays at
  // 1.
  requestsPart.effects.apollo('empty!');
  await seconds(1);
  expect(reload).toHaveBeenCalledTimes(1);
});

test('after an unanswered change, the home is reloaded once no save is running, or after 30 seconds', async () => {
  const reload = jest.fn();
  store.register({ events: { 'reload-household': reload } });
  let endSave = (_isSaved: boolean) => {};
  const failDuringSave = () => {
    // A promise runs its function at once, so `endSave` can already end this save when the doubt
    // is dispatched.
    trackSave(new Promise(resolve => (endSave = resolve)));
    dispatch(['doubt-what-is-loaded']);
  };
  failDuringSave();
  await seconds(10);
  expect(reload).not.toHaveBeenCalled();
  endSave(false);
  await seconds(1);
  expect(reload).toHaveBeenCalledTimes(1);

  failDuringSave();
  // This save is still running, so the reload comes from the limit of 30 s.
  await seconds(31);
  expect(reload).toHaveBeenCalledTimes(2);
  // Ends the save, so that it is not left running after the test.
  endSave(false);
});

test('signing out cancels retries, even if the next user taps to retry, and drops the answers', async () => {
  send.mockRejectedValueOnce(failure('unanswered')).mockReturnValue(new Promise(() => {}));
  dispatch(request('query/system-status', { key: 'system-status', retry: true }));
  dispatch(request('query/homes', { key: 'homes', untilAnswered: true }));
  await seconds(1);
  requestsPart.effects?.apollo?.('empty!');
  // One query is waiting for its retry and the other has no answer yet. Neither may be sent again,
  // so the count stays at 2.
  dispatch(['retry-now']);
  await seconds(60);
  expect(send).toHaveBeenCalledTimes(2);
  expect(getState().data.queries).toEqual({});
  expect(getState().session.contentLoading).toBe(false);
});
