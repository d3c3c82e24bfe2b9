/*
 * Checks that the cached lists follow what happens to a file. Each test puts a small household
 * into the store, dispatches one event, waits until the store has settled, and reads the lists
 * back through the same selectors as the app. The same file stands in the answers for an item, a
 * task and the search, so one event may have to change several of them. The last tests cover files
 * that could not be added and wait for a form to be opened again.
 */
import { removeItem } from '@/features/items/lists';
import { asUuid } from '@/lib/ids';
import { slotName } from '@/state';
import { initialState } from '@/state/initial';
import { searchResultHomesIn } from '@/state/searchResults';
import { answerIn } from '@/state/shared';
import { type AnyEvent, getState, readSub, type State, store } from '@/store';
import { filesPart } from '..';
import { placeOfFile } from '../detail/placeOfFile';

const oven = { kind: 'item', uuid: asUuid('oven'), name: 'Oven' } as const;
const kitchen = { kind: 'group', uuid: asUuid('kitchen'), name: 'Kitchen' } as const;
// `bill` and `hit` are the same file. The item's query returns it as `bill`, with `id` and `uuid`. The search
// returns it as `hit`, with the uuid in the field `id`.
const bill = { id: 'id-bill', uuid: 'bill', title: 'Bill', category: 'receipt' };
const hit = {
  id: 'bill',
  title: 'Bill',
  category: 'receipt',
  parent: { __typename: 'Asset', id: oven.uuid },
};

/**
 * Builds a state with one home that has a kitchen with an oven. The task holds its own copy of the
 * bill, so a change to the item's object alone would not show there. The cabin comes first and is
 * empty, so a file that ends up in the wrong home is noticed.
 */
function household(): State {
  const answers = {
    [slotName(['asset', oven.uuid])]: { asset: { uuid: oven.uuid, contents: [bill] } },
    [slotName(['task', 'clean'])]: { lookupTask: { contents: [{ ...bill }] } },
    [slotName('all-content-for-properties')]: {
      me: {
        propertyRights: [
          { property: { id: 'cabin', contents: [] } },
          { property: { id: 'home', contents: [hit] } },
        ],
      },
    },
  };
  const queries = Object.fromEntries(Object.entries(answers).map(([name, data]) => [name, { data }]));
  return {
    ...initialState(),
    data: { queries, mutations: {} },
    outline: {
      properties: [{ id: 'id-home', uuid: 'home', nickname: 'Home', assetGroups: [kitchen.uuid] }],
      groupsByUuid: { kitchen: { ...kitchen, assets: [{ uuid: oven.uuid, nickname: 'Oven' }] } },
    },
  } as unknown as State;
}

/**
 * Reduces the lists to titles. For search results, the name of the place is looked up in the
 * outline from the file's `parent`, so a moved file shows its new place only if its `parent` was
 * changed too.
 */
function shown() {
  const state = getState();
  return {
    item: answerIn(state, ['asset', oven.uuid])?.data?.asset?.contents?.map(({ title }) => title),
    task: answerIn(state, ['task', 'clean'])?.data?.lookupTask?.contents?.map(({ title }) => title),
    search: searchResultHomesIn(state).flatMap(({ id, contents }) =>
      (contents ?? []).map(({ title, parent }) => `${id}: ${title} at ${placeOfFile(state, parent)?.name}`),
    ),
  };
}

// The two `get-` events do nothing here, so the lists cannot be corrected by a fresh answer: what
// the tests see comes from the handlers themselves.
beforeAll(() => {
  store.register(filesPart);
  store.register({
    events: {
      'get-asset': () => {},
      'get-asset-group': () => {},
      'handle-asset-delete-success': context => removeItem(context, oven.uuid, undefined),
    },
  });
});

const photo = (title: string) => ({ id: `id-${title}`, uuid: title, title, category: 'image' });
// Each row names only the lists it is about, and `toMatchObject` ignores the others. A named list
// has to match in full, so adding the bill a second time must still give one 'Bill'. Moving it
// empties the oven's list but leaves it in the task, which is not tied to the place.
test.each([
  [
    ['file-added', { file: photo('A'), others: [photo('B')], place: oven }],
    { item: ['Bill', 'A', 'B'], search: ['home: Bill at Oven', 'home: A at Oven', 'home: B at Oven'] },
  ],
  [['file-added', { file: bill, place: oven }], { item: ['Bill'], search: ['home: Bill at Oven'] }],
  [
    ['file-changed', { file: { ...hit, title: 'Paid' }, place: oven }],
    { item: ['Paid'], task: ['Paid'], search: ['home: Paid at Oven'] },
  ],
  [
    ['file-changed', { file: bill, place: oven, movedTo: kitchen }],
    { item: [], task: ['Bill'], search: ['home: Bill at Kitchen'] },
  ],
  // Another member had moved the bill to the kitchen, so it must disappear from the oven's files.
  [['file-changed', { file: { ...bill, title: 'Paid' }, place: kitchen }], { item: [], task: ['Paid'] }],
  [['file-deleted', { file: hit, place: oven }], { item: [], task: [], search: [] }],
  [['handle-asset-delete-success', {}], { search: [] }],
])('the lists follow %j', async (event, expected) => {
  // A new household for each row, so no row sees the changes of an earlier one.
  store.reset(household());
  store.dispatch(event as unknown as AnyEvent);
  await store.settled();
  expect(shown()).toMatchObject(expected);
});

/**
 * The household's outline has no shed, so this place counts as deleted.
 */
const shed = { kind: 'group', uuid: asUuid('shed'), name: 'Shed' } as const;
test.each([
  ['the next form of its place', kitchen, kitchen, true],
  ['its own place, not for a form of another one', kitchen, oven, false],
  ['any form if its place was deleted', shed, oven, true],
])('a file that could not be added waits for %s', async (_, place, opened, isFound) => {
  const sent = { form: 'photo', place, files: [{ uri: 'file:a' }] };
  store.reset(household());
  store.dispatch(['files-failed', sent]);
  await store.settled();
  // The form is asked for by its name and the uuid of the place it was opened for. A file for the
  // kitchen is therefore not offered to the same form at the oven.
  expect(readSub('failed-files', 'photo', opened.uuid)).toEqual(isFound ? sent : undefined);
});
