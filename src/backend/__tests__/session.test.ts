/*
 * Runs queries and mutations through the real client code against a replaced `fetch`, to test
 * token renewal, signing out, caching, time limits and the sorting of failures into kinds. Each
 * test sets `answer`, which decides the reply to a request, and then inspects `sent`, the log of
 * requests in the order they went out. The backend code and the tests share one `session` object,
 * so a test can change the tokens while a request is under way.
 */
import { asId, asUuid } from '@/lib/ids';
import { setLogLevel } from '@/lib/log';
import {
  configureBackend,
  endClientSession,
  httpRequest,
  type RequestFailure,
  resetClient,
  runMutation,
  runQuery,
  type SignInResult,
} from '..';

/**
 * What the tests look at in a request. `token` is undefined if there was no authorization header,
 * and `operation` if the body names no GraphQL operation, as with a token refresh.
 */
interface Sent {
  path: string;
  token?: string;
  operation?: string;
}
const sent: Sent[] = [];
type Answer = { status?: number; body: unknown };
let answer: (request: Sent) => Answer | Promise<Answer>;

/**
 * Changed in place with Object.assign, because `configureBackend` hands out this very object as
 * the credentials.
 */
const session = { authToken: 'old' as string | null, refreshToken: 'refresh-1' as string | null };
const endSession = jest.fn(() => Object.assign(session, { authToken: null, refreshToken: null }));
const showError = jest.fn();

/**
 * The backend can report an expired token inside an answer with HTTP status 200, so the client has
 * to look into the errors as well.
 */
const expired = { body: { data: null, errors: [{ message: 'Log in again', data: { status: 401 } }] } };
const status = { body: { data: { systemStatus: { __typename: 'SystemStatus', message: '24' } } } };
const renewed = {
  body: { result: { 'auth-token': 'new', 'refresh-token': 'refresh-2', user: { id: '1' } } },
};
const isRefresh = ({ path }: Sent) => path.endsWith('/refresh-token');
const refreshes = () => sent.filter(isRefresh);
/**
 * Resolves to the failure's kind, or to the data if the request succeeds, so an unexpected success
 * also fails a comparison with a kind.
 */
const kindOf = (request: Promise<unknown>) => request.catch((failure: RequestFailure) => failure.kind);

beforeAll(() => setLogLevel('fatal'));
beforeEach(() => {
  sent.length = 0;
  Object.assign(session, { authToken: 'old', refreshToken: 'refresh-1' });
  jest.clearAllMocks();
  globalThis.fetch = (async (url: string, init: RequestInit) => {
    const request: Sent = {
      path: new URL(url).pathname,
      token: (init.headers as Record<string, string>).authorization?.replace('Bearer ', ''),
      operation: JSON.parse(String(init.body)).operationName,
    };
    sent.push(request);
    // Keeps each request pending for a moment, so that requests can overlap as they do on a
    // network.
    await new Promise(resolve => setTimeout(resolve, 1));
    const { status = 200, body } = await answer(request);
    // A string is sent as it stands, which lets a test answer with HTML or with JSON that is cut
    // off.
    return new Response(typeof body === 'string' ? body : JSON.stringify(body), {
      status,
      headers: { 'content-type': 'application/json' },
    });
  }) as typeof fetch;
  configureBackend({
    credentials: () => session,
    keepTokens: (result: SignInResult) =>
      Object.assign(session, { authToken: result['auth-token'], refreshToken: result['refresh-token'] }),
    endSession,
    showError,
  });
  resetClient();
});

/**
 * Five different ids, so that these are five separate queries.
 */
const askOften = () => ['a', 'b', 'c', 'd', 'e'].map(uuid => runQuery('query/tag', { id: asUuid(uuid) }));
const tag = { body: { data: { entity: { __typename: 'Tag', id: 'x', name: 'Oven' } } } };

test.each([
  ['an error in the answer', expired],
  ['the status of the answer', { status: 401, body: {} }],
])('pending requests with an expired token share one refresh and all succeed: %s', async (_, refusal) => {
  answer = request => (isRefresh(request) ? renewed : request.token === 'new' ? tag : refusal);
  const early = askOften();
  // The first five have been sent by now and their refusals are due, so the next five are asked
  // around the time of the refresh. Together they give the ten names expected below.
  await new Promise(resolve => setTimeout(resolve, 2));
  const answers = await Promise.all([...early, ...askOften()]);
  expect(answers.map(({ entity }) => entity?.name)).toEqual(Array(10).fill('Oven'));
  expect(refreshes()).toHaveLength(1);
  expect(showError).not.toHaveBeenCalled();
});

test('a request whose token was renewed in the meantime is resent without another refresh', async () => {
  answer = request => {
    // Stands for a refresh that another request finished meanwhile: when the refusal of 'old'
    // arrives, 'new' is already stored. A second refresh would show up as an extra entry in
    // `sent`.
    session.authToken = 'new';
    return request.token === 'new' ? status : expired;
  };
  await runQuery('query/system-status');
  expect(sent.map(({ token }) => token)).toEqual(['old', 'new']);
});

// The last column counts the calls of `endSession`. A refused refresh token ends the session, but
// a server error or a foreign login page proves nothing about the token, so the user stays signed
// in.
test.each([
  ['refused', { status: 401, body: {} }, 'unsent', 1],
  ['refused with a status in the answer', { body: { status: 401 } }, 'unsent', 1],
  ['not possible now', { status: 500, body: {} }, 'unanswered', 0],
  ['answered by the login page of a network', { status: 403, body: '<html>' }, 'unanswered', 0],
])('when the token refresh is %s, the waiting requests fail', async (_, refusal, kind, endings) => {
  answer = request => (isRefresh(request) ? refusal : expired);
  expect(await Promise.all(askOften().map(kindOf))).toEqual(Array(5).fill(kind));
  expect(endSession).toHaveBeenCalledTimes(endings);
  expect(refreshes()).toHaveLength(1);
});

test('nothing is sent while signed out, or with missing or unknown variables', async () => {
  answer = () => status;
  expect(await kindOf(runQuery('query/asset', { id: null as never }))).toBe('unsent');
  session.authToken = null;
  const unknown = { unknown: '' };
  // @ts-expect-error: the document declares no such variable, so it would be dropped silently.
  expect(await kindOf(runQuery('query/system-status', unknown))).toBe('unsent');
  // @ts-expect-error: an address has no field of this name.
  expect(await kindOf(runMutation('mutation/profile-update', { address: { stret1: '' } }))).toBe('unsent');
  expect(sent).toEqual([]);
});

test('an answer that comes after signing out is dropped', async () => {
  answer = () => status;
  const request = kindOf(runQuery('query/system-status'));
  // Called while the query is still pending. Its answer would be a success, yet it must not reach
  // the caller after the session has ended.
  endClientSession();
  expect(await request).toBe('unsent');
});

// In the first case the mutation goes out with the old token and its refusal is held back. In the
// second, a query is refused at once and its refresh is held back, so the mutation waits for the
// new token.
test.each([
  ['was refused', 'old'],
  ['waited for the renewal of its token', undefined],
])('a request that %s is not resent with the token of the next user', async (_, firstToken) => {
  // Calling `refuse` releases the held answers. The test does this after the next user has signed
  // in.
  let refuse = () => {};
  const refusal = new Promise<void>(resolve => (refuse = resolve));
  answer = async request => {
    if (request.token === 'other') return status;
    if (firstToken || isRefresh(request)) await refusal;
    return isRefresh(request) ? renewed : expired;
  };
  if (!firstToken) {
    kindOf(runQuery('query/tag', { id: asUuid('a') }));
    await new Promise(resolve => setTimeout(resolve, 20));
  }
  const request = kindOf(runMutation('mutation/account', { email: 'a@example.test' }));
  await new Promise(resolve => setTimeout(resolve, 20));
  endClientSession();
  Object.assign(session, { authToken: 'other', refreshToken: 'refresh-other' });
  resetClient();
  // The next user's query gets its answer, although the previous user's request is still waiting for one.
  await runQuery('query/system-status');
  refuse();
  expect(await request).toBe('unsent');
  await new Promise(resolve => setTimeout(resolve, 20));
  expect(sent.filter(({ token }) => token === 'other').map(({ operation }) => operation)).toEqual([
    'SystemStatusQuery',
  ]);
  // The late refresh answer carries the previous user's new tokens, which must not replace those
  // of the next user.
  expect(session.authToken).toBe('other');
});

test("a search is cached, but a home's groups are always requested again", async () => {
  const home = { __typename: 'Property', id: 'home', uuid: 'h', assetGroups: [] };
  const answers: Record<string, object> = {
    ZipLookupQuery: { lookupZipcode: [{ __typename: 'LookupZipcodeResult', city: 'Salem', state: 'OR' }] },
    PropertyGroups: { property: home },
  };
  answer = ({ operation = '' }) => ({ body: { data: answers[operation] } });
  const look = async () => {
    await runQuery('query/zip-lookup', { zipcode: '97301' });
    await runQuery('query/property-groups', { id: asId('home') });
  };
  // Three looks in all, two of them at the same time. The simultaneous zip lookups share one
  // request and the third is answered from the cache, while the groups are requested three times.
  await Promise.all([look(), look()]);
  await look();
  expect(sent.map(({ operation }) => operation)).toEqual([
    'ZipLookupQuery',
    ...Array(3).fill('PropertyGroups'),
  ]);
});

test('every request times out, and a retried query gets twice the time', async () => {
  jest.useFakeTimers();
  // Never answers; the promise settles when the client's own time limit aborts the request.
  globalThis.fetch = (_, init) =>
    new Promise((_, reject) => init?.signal?.addEventListener('abort', () => reject(new Error('Aborted'))));
  // Gives the kind of failure and the seconds it took by the fake clock, or 'none' if the request
  // is still open after 600 seconds.
  const endOf = async (request: Promise<unknown>) => {
    const began = Date.now();
    let end: unknown = 'none';
    kindOf(request).then(kind => {
      end = [kind, (Date.now() - began) / 1000];
    });
    await jest.advanceTimersByTimeAsync(600_000);
    return end;
  };
  const save = () => runMutation('mutation/set-notification-read', { ids: [] });
  // The first timeout raises the limit for the same query from 60 to 120 seconds. The two equal
  // mutations below stay at 60.
  expect(await endOf(runQuery('query/system-status'))).toEqual(['unanswered', 60]);
  expect(await endOf(runQuery('query/system-status'))).toEqual(['unanswered', 120]);
  expect([await endOf(save()), await endOf(save())]).toEqual(Array(2).fill(['unanswered', 60]));
  expect(await endOf(httpRequest({ url: 'http://localhost', body: '{}' }))).toEqual(['unanswered', 60]);
  // The `fetch` set up before each test waits with setTimeout, so later tests would hang on a fake
  // clock.
  jest.useRealTimers();
});

describe('an answer without a code', () => {
  // The error has no status, so the client cannot tell from it whether the home is gone or access
  // failed for another reason.
  const refused = { data: { property: null }, errors: [{ message: 'No' }] };
  const homes = (...ids: string[]) => ({
    data: {
      me: {
        __typename: 'User',
        propertyRights: ids.map(id => ({ property: { id, __typename: 'Property' } })),
      },
    },
  });
  const [uuid, id] = [asUuid('a'), asId('cabin')];
  const item = () => runQuery('query/asset', { id: uuid });
  const groups = () => runQuery('query/asset-groups', { propertyId: id });

  // The columns are the query, its answer, the answer to the follow-up query for the user's homes,
  // and the expected `isNotFound`. For 'cabin', a list with 'house' alone means the home is lost.
  // If the list is refused or names no user, nothing is proved and the result is false.
  test.each<[string, () => Promise<unknown>, object, object, boolean]>([
    ['a lookup that finds nothing', item, { data: { asset: null } }, {}, true],
    ['a lookup that is refused', item, { data: { asset: null }, errors: refused.errors }, {}, false],
    ['a refused home that the user has', groups, refused, homes('house', 'cabin'), false],
    ['a refused home that the user no longer has', groups, refused, homes('house'), true],
    ['a refused home and list of homes', groups, refused, { ...homes(), errors: refused.errors }, false],
    ['a refused home, when the answer names no user', groups, refused, { data: { me: null } }, false],
  ])('shows whether the record was deleted: %s', async (_, ask, first, list, isNotFound) => {
    answer = ({ operation }) => ({ body: operation === 'HomesQuery' ? list : first });
    // A query that succeeds is turned into a rejection, so the test fails instead of passing
    // unnoticed.
    const failure = await ask().then(Promise.reject, (error: RequestFailure) => error);
    expect([failure.kind, failure.isNotFound]).toEqual(['refused', isNotFound]);
  });

  test('null counts as success only if the payload is not needed, and a null list as empty', async () => {
    answer = () => ({ body: { data: { notification_read: null } } });
    await runMutation('mutation/set-notification-read', { ids: [uuid] });
    // Unlike marking a notification as read, this mutation is not listed as having an optional
    // answer, so null means that the save was refused.
    answer = () => ({ body: { data: { me_update: null } } });
    expect(await kindOf(runMutation('mutation/account', { email: 'a@example.test' }))).toBe('refused');
    answer = () => ({ body: { data: { property: { __typename: 'Property', id, assetGroups: null } } } });
    expect((await groups()) as object).toMatchObject({ property: { assetGroups: [] } });
  });
});

describe('a save', () => {
  const rename = () => runMutation('mutation/account', { email: 'a@example.test', firstName: 'Ada' });
  const user = { __typename: 'User', id: '1', firstName: 'Ada', lastName: null, email: 'a@example.test' };
  const errors = [{ message: 'No', data: { status: 403 } }];

  test('is refused when errors come in place of its payload, and the user sees the error', async () => {
    answer = () => ({ body: { data: { me_update: null }, errors } });
    expect(await kindOf(rename())).toBe('refused');
    // The status is lifted out of the error's `data`.
    expect(showError).toHaveBeenCalledWith({ message: 'No', exceptionMessage: undefined, status: 403 });
  });

  test('succeeds when the payload is there, even with errors beside it', async () => {
    answer = () => ({ body: { data: { me_update: user }, errors } });
    expect((await rename()).me_update?.firstName).toBe('Ada');
  });

  // An error status is a definite failure. With a lost connection or half an answer, the change
  // may have been made, so the kind is 'unanswered'.
  test.each([
    ['failed', () => ({ status: 500, body: {} })],
    ['unanswered', () => Promise.reject(new TypeError('Failed to fetch'))],
    // The answer was cut off midway.
    ['unanswered', () => ({ body: '{"data":{"me_update":{"id":' })],
  ])('counts as %s without a complete answer', async (kind, trouble) => {
    answer = trouble;
    expect(await kindOf(rename())).toBe(kind);
  });
});
