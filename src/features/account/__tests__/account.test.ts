/*
 * Tests what happens when a profile is saved, when an account is deleted and when an anonymous
 * user registers. Three backend calls are mocks, while the rest of that module stays real, so
 * `RequestFailure` and `endClientSession` work as in the app. What a test lets the mocks answer
 * decides which path the code takes. All tests share one store, which gets a new initial state
 * before each of them.
 */
import { createAccount, endClientSession, RequestFailure, runMutation, runQuery } from '@/backend';
import { initialState } from '@/state/initial';
import { type State, store } from '@/store';
import { upgradeAnonymousAccount } from '../create/upgradeAnonymousAccount';
import { deleteAccount, fetchAccountDeletionWarning } from '../deletion';
import { changeUser, type SavedUser } from '../lists';

// Refetching changes nothing, as if the loaded record were up to date.
jest.mock('@/state/requests', () => ({
  ...jest.requireActual('@/state/requests'),
  refetchSlot: async () => {},
}));
jest.mock('@/backend', () => ({
  ...jest.requireActual('@/backend'),
  createAccount: jest.fn(),
  runMutation: jest.fn(),
  runQuery: jest.fn(),
}));

// `upgradeAnonymousAccount` dispatches both events on its way. The empty handlers keep them
// without effect here.
store.register({ events: { 'store-email-field-value': () => {}, segment: () => {} } });
beforeEach(() => {
  // Forgets the recorded calls, on which the call counts below depend, but keeps the answers given
  // to the mocks. So a test must set the answers it relies on itself.
  jest.clearAllMocks();
  store.reset(initialState());
});

test('a saved profile updates every copy of the user, which keep their ids and other fields', () => {
  const db = initialState() as State;
  const me = { id: 'id', firstName: 'Mia', propertyCount: 2 };
  const account = { id: 'id', firstName: 'Mia' };
  const user = { id: 'id', firstName: 'Mia', anonymous: false };
  db.data.queries = { 'initial-data': { data: { me } }, account: { data: { me: account } } };
  db.store.auth = { user } as State['store']['auth'];

  // The saved record carries another id than the copies. They must keep 'id', or they would no
  // longer match the rest of the loaded data.
  changeUser(db, { id: 'uuid', firstName: 'Pia', proReferralLinkPath: '3035550100' } as SavedUser);
  expect(me).toEqual({ id: 'id', firstName: 'Pia', propertyCount: 2, proReferralLinkPath: '3035550100' });
  expect(account).toEqual({ id: 'id', firstName: 'Pia', proReferralLinkPath: '3035550100' });
  // Unlike the two loaded records, the signed-in user does not receive `proReferralLinkPath`.
  expect(user).toEqual({ id: 'id', firstName: 'Pia', anonymous: false });
});

test("only the user's own homes count as lost", async () => {
  const propertyRights = ['owner', 'full_access', 'read_only'].map(propertyRightRole => ({
    property: { id: propertyRightRole, propertyRightRole },
  }));
  // The mock gives the same answer to the list of homes and to the counting. One owned home with
  // one group of two assets makes '1 property with 1 group, 2 items'. Counting the other two roles
  // would make it 3 properties.
  const property = { assetGroups: [{ name: 'Attic', assets: [{}, {}] }], serviceProviders: [] };
  jest.mocked(runQuery).mockResolvedValue({ me: { propertyRights }, property } as never);
  expect(await fetchAccountDeletionWarning()).toContain('1 property with 1 group, 2 items');
});

test('without counts, the warning names the data without numbers', async () => {
  jest.mocked(runQuery).mockRejectedValue(new RequestFailure('unanswered', 'No'));
  // `\D+` allows no digit anywhere in the sentence, and `$` allows no further sentence after it.
  expect(await fetchAccountDeletionWarning()).toMatch(/^This will permanently delete \D+ undone\.$/);
});

const partner = { propertyAccess: [{ status: 'accepted' }, { status: 'accepted' }] };
test.each([
  ['a shared home', { propertyRightRole: 'owner', ...partner }, true],
  ['a home that is being transferred', { propertyRightRole: 'owner', propertyTransferRequest: {} }, true],
  ['an unshared home', { propertyRightRole: 'owner' }, false],
  ["another member's home", { propertyRightRole: 'full_access', ...partner }, false],
])('deleting an account with %s warns if others lose the home', async (_, home, isTold) => {
  const me = { propertyRights: [{ property: { id: 'home', ...home } }] };
  const failure = new RequestFailure('unanswered', 'No');
  // The list of homes loads, but counting their contents fails. The warning must still mention the people who
  // would lose a home.
  jest.mocked(runQuery).mockResolvedValueOnce({ me } as never);
  // The single answer above goes to the first query. This failure meets the queries after it.
  jest.mocked(runQuery).mockRejectedValue(failure);
  // The text searched for spans the end of the basic warning and the start of the added sentence.
  expect((await fetchAccountDeletionWarning()).includes('undone. Others who share')).toBe(isTold);
});

test('an account is not deleted if the export request was not accepted', async () => {
  jest.mocked(runMutation).mockResolvedValue({ requestUserAssetExport: { success: false } } as never);
  await expect(deleteAccount({ withExport: true })).rejects.toThrow();
  // Comparing the whole list of calls also proves that 'mutation/current-user-delete' was not
  // sent.
  expect(jest.mocked(runMutation).mock.calls).toEqual([['mutation/request-user-asset-export']]);
});

const register = () => {
  const form = { firstName: 'Mia', email: 'mia@example.test', zipcode: '80205', password: 'secret' };
  return upgradeAnonymousAccount({ id: 'home' } as never, form, false, () => true);
};

test.each([
  ['refused', 1],
  ['unanswered', 0],
] as const)('registrations sent when saving the home is %s: %i', async (kind, asked) => {
  jest.mocked(runMutation).mockRejectedValue(new RequestFailure(kind, 'No'));
  // Never settles, so the registration stops at this call and nothing after it can disturb the
  // test.
  jest.mocked(createAccount).mockReturnValue(new Promise(() => {}));
  register().catch(() => {});
  // A timer fires only after the waiting promise callbacks have run, so the registration has got
  // as far as it can before the calls are counted.
  await new Promise(resolve => setTimeout(resolve));
  expect(createAccount).toHaveBeenCalledTimes(asked);
});

test('a refusal of the registration that arrives after the session has ended shows no message', async () => {
  const modal = jest.fn();
  store.register({ events: { modal } });
  jest.mocked(runMutation).mockRejectedValue(new RequestFailure('refused', 'No'));
  jest.mocked(createAccount).mockImplementation(async () => {
    // The session ends while the request is under way. The 401 that follows must therefore surface
    // as 'unsent', which `upgradeAnonymousAccount` passes on before it reaches the message.
    await Promise.resolve().then(endClientSession);
    throw new RequestFailure('failed', 'No', { status: 401 });
  });
  await expect(register()).rejects.toMatchObject({ kind: 'unsent' });
  await store.settled();
  expect(modal).not.toHaveBeenCalled();
});
