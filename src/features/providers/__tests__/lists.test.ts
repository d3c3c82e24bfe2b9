/*
 * Checks that a provider event changes the copies in the home's list and in the search results,
 * leaves the other home's list alone, and requests one reload. The events run through
 * `providersPart`, while the `query` event registered here only records what would be requested.
 */
import { asId, asUuid } from '@/lib/ids';
import { slotName } from '@/state';
import { initialState } from '@/state/initial';
import { searchResultHomesIn } from '@/state/searchResults';
import { type AnyEvent, getState, readSub, type State, store } from '@/store';
import { providersPart } from '..';

const [house, cabin] = [asUuid('house'), asUuid('cabin')];
const pat = asId('Pat');
const holding = (firstName: string) => ({ serviceProviders: [{ id: firstName, firstName }] });
const queries = {
  [slotName(['service-providers', house])]: { data: { property: holding('Jo') } },
  [slotName(['service-providers', cabin])]: { data: { property: holding('Pat') } },
  'all-content-for-property': { data: { entity: { id: cabin, ...holding('Pat') } } },
};

/**
 * The reload needs the home's id, but the events carry only its uuid. This entry links the two:
 * cabin becomes `Property-2`.
 */
const outline = { properties: [{ id: asId('Property-2'), uuid: cabin }], groupsByUuid: {} };

const asked: unknown[] = [];
store.register(providersPart);
store.register({
  events: { query: (_, _document, { key, variables }) => void asked.push([key, variables]) },
});

// The new provider Al is in neither copy until a reload is answered. No answer comes here, so that
// case still expects Pat.
test.each<[string, AnyEvent, string[]]>([
  [
    'changed',
    ['handle-service-provider-edit-success', { home: cabin, data: { id: pat, firstName: 'Kim' } }],
    ['Kim'],
  ],
  ['deleted', ['service-provider-deleted', { home: cabin, id: pat }], []],
  ['new, and loaded with the list', ['service-provider-created', { home: cabin, id: asId('Al') }], ['Pat']],
])("the other home's list is updated and reloaded when a provider is %s", async (_, event, names) => {
  // The cases share this array, so requests of the previous case must go.
  asked.length = 0;
  store.reset({ ...initialState(), outline, data: { queries, mutations: {} } } as unknown as State);
  store.dispatch(event);
  await store.settled();

  const lists = [
    readSub('service-providers', house),
    readSub('service-providers', cabin),
    searchResultHomesIn(getState())[0]?.serviceProviders,
  ];
  expect(lists.map(list => list?.map(({ firstName }) => firstName))).toEqual([['Jo'], names, names]);
  expect(asked).toEqual([[['service-providers', cabin], { selectedPropertyId: 'Property-2' }]]);
});
