/*
 * Checks which entries, counts and links are derived from an item, without rendering anything. The
 * cases are small plain objects, and they pin the order of the results as well as their content.
 */
import type { Item } from '@/backend';
import { manualsOf, partsOf } from '../entries';
import { webSearchLinks } from '../webSearchLinks';

/**
 * The cast lets a case give just the fields that matter to it.
 */
const itemOf = (fields: object) => fields as Item;
/**
 * Holds an encoded slash, so encoding the link a second time would turn %2F into %252F and fail
 * the test.
 */
const page = 'https://parts.example/model/A%2F1';

// The model lists one product and the user shares one file, so the count falls back to 2 when the
// partner gives none. A page link adds a third card but does not raise that count. A productCount
// of 0 is kept, since only null falls back.
test.each([
  ['no partner', null, { cards: 2, count: 2 }],
  ['a counted page', { modelPageLink: page, productCount: 37 }, { cards: 3, count: 37 }],
  ['a page that counts none', { modelPageLink: page, productCount: 0 }, { cards: 3, count: 0 }],
  ['a search, which is no part', { modelPageLink: page, productCount: null }, { cards: 3, count: 2 }],
  ['a count without a page', { modelPageLink: null, productCount: 5 }, { cards: 2, count: 5 }],
])('parts with %s', (_, encompassData, expected) => {
  const { entries, count } = partsOf(
    itemOf({
      model: { products: [{ id: 'filter' }], encompassData },
      contents: [{ id: 'tray', category: 'product', shareStatus: 'pending' }],
    }),
  );
  expect({ cards: entries.length, count }).toEqual(expected);
  // The user's file stays last, even after the partner's page.
  expect(entries.at(-1)).toMatchObject({ id: 'tray' });
});

test('the manuals come from the catalogue and from shared files, never from private ones', () => {
  const file = (id: string, category: string, shareStatus?: string) => ({ id, category, shareStatus });
  const item = itemOf({
    model: { contents: [file('tip', 'note'), file('manual', 'document'), file('clip', 'video')] },
    contents: [
      file('private', 'document'),
      file('photo', 'image', 'pending'),
      file('guide', 'document', 'pending'),
    ],
  });
  // Documents come first in both groups, although the input has them second.
  expect(manualsOf(item).map(({ id }) => id)).toEqual(['manual', 'tip', 'guide', 'photo']);
});

describe('searches', () => {
  const linkAt = (site: string, item: Parameters<typeof webSearchLinks>[0]) =>
    webSearchLinks(item).find(search => search.site === site)?.link;

  // The second item has no brand or model number, so the word "model" is dropped along with them.
  test.each([
    [
      { manufacturerName: 'Bolt & Board', tagName: 'Drill', modelNumber: 'A/1#2' },
      'Bolt%20%26%20Board+Drill+model+A%2F1%232',
    ],
    [{ tag: { name: 'Dishwasher' } }, 'dishwasher'],
  ])('%j', (item, query) => expect(linkAt('Google', item)).toBe(`https://www.google.com/search?q=${query}`));

  test.each([
    [page, page],
    ['https://elsewhere.example/A', undefined],
  ])('the parts page %s', (modelPageLink, link) =>
    expect(linkAt('Encompass', { model: { encompassData: { modelPageLink } } })).toBe(link),
  );
});
