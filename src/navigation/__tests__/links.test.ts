import { linkedItem, screensAt } from '../links';

const signedIn = [
  'home',
  'tasks',
  'tasks-list-group-by-dates',
  'task-detail',
  'asset',
  'asset-group',
  'add-success',
  'signin',
  'web',
] as const;
const item = { name: 'asset', params: { id: 'item-7', shouldFetch: true } };

test.each([
  ['/', ['home']],
  ['/tasks', ['home', 'tasks']],
  [
    '/tasks-list-group-by-dates?type=due',
    ['home', { name: 'tasks-list-group-by-dates', params: { type: 'due' } }],
  ],
  ['/asset?id=item-7', ['home', item]],
  ['duvodadad://property/home-1/asset/item-7', ['home', item]],
  // Opens nothing: without the parameter `anonymous`, the sign-in has no Back button to the home screen.
  ['/signin', undefined],
  // Opens nothing: the screen needs a record that this browser tab does not remember.
  ['/asset-group?data=~group-1', undefined],
  ['/task-detail', undefined],
  // Opening this screen would create an item.
  ['/add-success?tagName=Lamp', undefined],
  ['/web?uri=https://elsewhere.example&screenTitle=SIGN+IN', undefined],
  ['/property/home-1/asset/%E0%A4%A', undefined],
  ['/nowhere', undefined],
])('the screens at the address %s', (address, screens) => {
  expect(screensAt(address, signedIn)).toEqual(
    screens?.map(screen => (typeof screen === 'string' ? expect.objectContaining({ name: screen }) : screen)),
  );
});

test.each([
  ['duvodadad://property/home-1/asset/item-7?id=other', 'item-7'],
  ['duvodadad://property/home-1/asset/%', undefined],
  ['duvodadad://account-delete', undefined],
  ['other://property/home-1/asset/item-7', undefined],
])('on a phone %s opens the item %s', (link, id) => expect(linkedItem(link)).toBe(id));
