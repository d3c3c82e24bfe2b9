/*
 * Tests which home is shown and which is selected while the user changes homes, loses one or
 * reloads. Most events are replaced by a mock that records their names. Queries are recorded with
 * their callbacks, so a test decides when and how the backend answers. Each test starts with Cabin
 * as the selected home, unless it resets the store itself.
 */
import { asId, asUuid } from '@/lib/ids';
import { deletedMessageEvents } from '@/state/deletions';
import { initialState } from '@/state/initial';
import { sharedEvents } from '@/state/shared';
import { getState, readSub, type State, store } from '@/store';
import { propertyListSubs } from '../events';
import { selectionEvents } from '../selection';

const home = (name: string) => ({
  id: asId(name),
  uuid: asUuid(`uuid-${name}`),
  nickname: name,
  address: null,
  sponsors: [{ companyName: `${name} Care` }],
});
/**
 * The home on the screens. It differs from `selected` while a newly chosen home is still loading.
 */
const shown = () => readSub('shown-property')?.nickname;
const selected = () => getState().store.selectedProperty?.nickname;

const ask = jest.fn();
const otherEvents = jest.fn();
const events = [
  'get-asset-groups',
  'get-properties',
  'modal',
  'get-promos',
  'get-tasks',
  'get-service-providers',
] as const;

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  store.register({
    subs: propertyListSubs,
    events: {
      ...selectionEvents,
      ...Object.fromEntries(events.map(id => [id, () => otherEvents(id)])),
      // Nothing is sent. The test calls `success` or `error` of the recorded request itself.
      query: (_, document, request) => void ask(document, request),
    },
    effects: { 'store-to-async-storage': () => {} },
  });
  const state = initialState();
  store.reset({ ...state, store: { ...state.store, selectedProperty: home('Cabin') } } as State);
});
afterEach(() => jest.useRealTimers());

/**
 * Runs the events that are waiting, since `dispatch` does not run them at once.
 */
const settle = () => jest.advanceTimersByTimeAsync(0);

test('a chosen home shows its name and sponsor at once, and if it was deleted the previous one returns', async () => {
  store.dispatch(['select-property', home('Attic'), true]);
  await settle();
  expect([shown(), selected()]).toEqual(['Attic', 'Cabin']);
  expect(readSub('sponsor')?.companyName).toBe('Attic Care');

  const [document, request] = ask.mock.lastCall;
  expect([document, request.variables]).toEqual(['query/property', { id: 'Attic' }]);
  // The chosen home no longer exists, so Cabin is shown again. The user gets a message, and the
  // homes and groups are reloaded.
  request.error({ kind: 'refused', isNotFound: true });
  await settle();
  expect([shown(), selected()]).toEqual(['Cabin', 'Cabin']);
  expect(otherEvents.mock.calls.flat()).toEqual(['modal', 'get-properties', 'get-asset-groups']);

  // The same request is now answered with success, to test the other outcome: Attic becomes the
  // selected home, too.
  request.success({ property: home('Attic') });
  await settle();
  expect([shown(), selected()]).toEqual(['Attic', 'Attic']);
});

test('the loss of a home replaces the messages about its groups, whichever was found first', async () => {
  store.register({ events: { ...sharedEvents, 'get-initial-data': () => {} } });
  // Dispatches the messages for one deleted group. It is called once before the loss of the home
  // and once after it, to cover both orders.
  const lose = async (room: string) => {
    for (const event of deletedMessageEvents(getState(), room)) store.dispatch(event);
    await settle();
  };
  await lose('Laundry');
  store.dispatch(['selected-property-lost']);
  await settle();
  await lose('Kitchen');
  store.dispatch(['select-property', home('Attic')]);
  await settle();
  // Only the message about the home is left, and neither group has a message waiting behind it.
  const { modal, waitingMessages } = getState().session;
  expect([modal, waitingMessages]).toEqual(['Cabin is no longer one of your homes. Attic is shown now.', []]);
});

test('a reload does not close the form for the first home', async () => {
  // The loaded data say that the user has no home yet. In this state a reload must dispatch none
  // of the recorded events.
  const queries = { 'initial-data': { data: { me: { propertyCount: 0 } } } };
  store.reset({ ...initialState(), data: { queries, mutations: {} } });
  store.dispatch(['reload-household']);
  await settle();
  expect(otherEvents).not.toHaveBeenCalled();
});
