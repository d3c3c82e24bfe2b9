/*
 * Tests what is sent when a home is changed, and which copies of the home are updated afterwards.
 * The first test looks only at the address that `propertyUpdateInput` builds. The second runs
 * `saveHome` with a real store and a mocked mutation, then compares the copies. Dispatched events
 * run later, so the fake clock is advanced by 0 ms before the copies are read.
 */
import { runMutation } from '@/backend';
import { asId, asUuid } from '@/lib/ids';
import { initialState } from '@/state/initial';
import { getState, readSub, type State, store } from '@/store';
import { propertyListEvents, propertyListSubs } from '../events';
import { type HomeTexts, propertyUpdateInput, saveHome } from '../saveHome';

// Refetching changes nothing, as if the loaded record were up to date.
jest.mock('@/state/requests', () => ({
  ...jest.requireActual('@/state/requests'),
  refetchSlot: async () => {},
}));
jest.mock('@/backend', () => ({ ...jest.requireActual('@/backend'), runMutation: jest.fn() }));

const address = {
  street1: '1 Elm St',
  street2: null,
  locality: 'Troy',
  region: 'NY',
  postalCode: null,
  country: null,
};
const sponsors = [{ firstName: 'Marcus' }];
/**
 * The loaded address contains `__typename`, but the address that is sent must not: the first test
 * compares it with the plain `address`.
 */
const cabin = {
  id: asId('cabin'),
  uuid: asUuid('uuid-cabin'),
  nickname: 'Cabin',
  address: { ...address, __typename: 'StreetAddress' },
  sponsors,
};

// Each case has the changed texts and the address fields that must differ. A new nickname leaves
// the country null. The region ON gives Canada. An emptied street gives USA, because the region is
// still NY.
test.each<[Partial<HomeTexts>, object]>([
  [{ nickname: 'Hut' }, {}],
  [{ region: 'ON' }, { region: 'ON', country: 'Canada' }],
  [{ street1: '' }, { street1: '', country: 'USA' }],
])('the address that is sent for %j', (changes, changed) => {
  expect(propertyUpdateInput(cabin, changes).address).toEqual({ ...address, ...changed });
});

test('changes are merged into the latest home, and every copy gets the new name and address but keeps its sponsors', async () => {
  jest.useFakeTimers();
  const remember = jest.fn();
  store.register({
    events: propertyListEvents,
    subs: propertyListSubs,
    effects: { 'store-to-async-storage': remember },
  });
  const state = initialState();
  store.reset({
    ...state,
    store: { ...state.store, selectedProperty: cabin },
    data: {
      ...state.data,
      queries: { properties: { data: { me: { propertyRights: [{ property: cabin }] } } } },
    },
    outline: { properties: [cabin], groupsByUuid: {} },
  } as unknown as State);
  // The mocked answer has an empty sponsor. A copy that took over the whole answer would lose
  // Marcus.
  const saved = { ...cabin, nickname: 'My home in Rome', address: { ...address, locality: 'Rome' } };
  jest
    .mocked(runMutation)
    .mockResolvedValue({ property_update: { property: { ...saved, sponsors: [{}] } } } as never);

  // The form was opened with an outdated street, 9 Old St. The user changes only the nickname and
  // the town, so the street that is sent must come from the store: 1 Elm St.
  const older = { ...cabin, address: { ...address, street1: '9 Old St' } };
  await saveHome(older, { nickname: '', locality: 'Rome' });
  expect(jest.mocked(runMutation).mock.lastCall?.[1]).toMatchObject({ address: { street1: '1 Elm St' } });
  await jest.advanceTimersByTimeAsync(0);
  expect([
    readSub('all-properties')[0],
    readSub('shown-property'),
    getState().outline?.properties[0],
    remember.mock.lastCall[0].selectedProperty,
  ]).toEqual([saved, saved, saved, saved]);

  // Another member renames the home. The next list of homes contains the new name.
  const renamed = { ...saved, nickname: 'Villa' };
  const listed = { data: { me: { propertyRights: [{ property: renamed }] } } };
  const { data } = getState();
  store.reset({ ...getState(), data: { ...data, queries: { properties: listed } } } as unknown as State);
  // The reset above replaced only the list. This event must bring the new name to the shown home
  // and the outline.
  store.dispatch(['get-properties-success']);
  await jest.advanceTimersByTimeAsync(0);
  expect([readSub('shown-property'), getState().outline?.properties[0]]).toEqual([renamed, renamed]);
  jest.useRealTimers();
});
