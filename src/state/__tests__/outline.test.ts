/*
 * Checks how a group is traced to its home, with and without the outline's answer. The store runs
 * the real outline, places and request parts, but the `query` event sends nothing: it counts the
 * call and marks the slot as started. The test then plays the answer or the stall itself, with
 * events for that same slot.
 */
import { RequestFailure } from '@/backend';
import { asId, asUuid } from '@/lib/ids';
import { readSub, type State, store } from '@/store';
import { initialState } from '../initial';
import { outlinePart } from '../outline';
import { placesPart } from '../places';
import { requestsPart } from '../requests';
import { findSurroundings } from '../useSurroundings';

const home = (name: string) => ({
  id: asId(name),
  uuid: asUuid(`uuid-${name}`),
  nickname: name,
  address: null,
});
const room = (name: string) => ({ uuid: asUuid(name), name, assets: [] });
const slot = { kind: 'queries', name: 'change-parent-screen-query' } as const;
const ask = jest.fn();

beforeEach(() => {
  jest.clearAllMocks();
  store.register(requestsPart);
  store.register(placesPart);
  // The two replacements must come after the spread, or handlers of the same name in `outlinePart`
  // would win.
  store.register({
    subs: outlinePart.subs,
    events: {
      ...outlinePart.events,
      'homes-told': () => {},
      query: () => {
        ask();
        return { dispatch: ['request-started', slot] };
      },
    },
  });
  store.reset(initialState());
});

/**
 * Ends the slot before handing over the home, then waits for the events that follow, so that a
 * further query is already counted when this returns.
 */
async function answer(...rooms: string[]) {
  const property = { ...home('Cabin'), assetGroups: rooms.map(room) };
  store.dispatch(['request-ended', slot, {}]);
  store.dispatch(['change-parent-screen-query-success', { me: { propertyRights: [{ property }] } } as never]);
  await store.settled();
}

test('a search for a group waits for the pending query, then sends one more, and fails if it stalls', async () => {
  store.dispatch(['outline-needed']);
  await store.settled();
  // Query 1 is pending since `outline-needed`. Its answer lacks Porch, so both searches together
  // cause query 2. Attic later causes query 3, which stalls, and the repeated search causes query
  // 4.
  const [porch, other] = [findSurroundings(asUuid('Porch')), findSurroundings(asUuid('Porch'))];
  await answer('Kitchen');
  expect(ask).toHaveBeenCalledTimes(2);
  await answer('Kitchen', 'Porch');
  expect([await porch, await other]).toMatchObject([{ home: home('Cabin') }, { home: home('Cabin') }]);

  const attic = findSurroundings(asUuid('Attic'));
  await store.settled();
  store.dispatch(['request-stalled', slot]);
  await expect(attic).rejects.toThrow(RequestFailure);
  expect(readSub('change-parent-screen-data').loading).toBe(false);
  const again = findSurroundings(asUuid('Attic'));
  await answer('Attic');
  expect((await again)?.group?.name).toBe('Attic');
  expect(ask).toHaveBeenCalledTimes(4);
});

test('before the outline is loaded, a group belongs to the home named in its answer, not to the one shown', () => {
  const groups = {
    property: { id: asId('Cabin'), assetGroups: [{ ...room('Porch'), id: asUuid('Porch') }] },
  };
  const properties = { me: { propertyRights: [{ property: home('Cabin') }] } };
  // The outline has no answer here, so the name Cabin can come only from matching the id in the
  // groups' answer with the list of homes.
  const queries = { 'asset-groups': { data: groups }, properties: { data: properties } };
  store.reset({
    ...initialState(),
    store: { selectedProperty: home('Lane') },
    data: { queries, mutations: {} },
  } as unknown as State);
  expect(readSub('surroundings', asUuid('Porch'))?.home.nickname).toBe('Cabin');
});
