/*
 * Checks which records a search finds, and in which order, by running `hitsOfHomes` and
 * `filterHits` together. The ids start with the name of their home, so an expected list shows both
 * the kinds and the homes.
 */
import type { SearchResultHome } from '@/state/searchResults';
import { filterHits, hitsOfHomes } from '../hits';

/**
 * The sample file must never be found, although its title matches. The sample item must be. `more`
 * comes last, so it can replace a whole list.
 */
const home = (name: string, more: object = {}) =>
  ({
    id: name,
    timeline: [{ uuid: `${name} task`, title: 'Oil mother’s "front  door"' }],
    serviceProviders: [
      { id: `${name} provider`, companyName: 'Door & Sons', firstName: 'Rosa', lastName: 'Velez' },
    ],
    contents: [
      { id: `${name} note`, category: 'note', link: 'data:,100%25%20wool%2C%20by%20the%20door' },
      { id: `${name} sample`, title: 'Door', parent: { sample: true } },
    ],
    assetGroups: [
      { assets: [{ id: `${name} item`, sample: true, nickname: 'Back', tag: { name: 'Door' } }] },
    ],
    ...more,
  }) as unknown as SearchResultHome;

const found = (text: string, ...homes: SearchResultHome[]) =>
  filterHits(hitsOfHomes(homes), text, 100).map(({ id }) => id);

// "the door" finds only the notes: they contain the phrase, so the words are not tried one by one.
test.each([
  ['DOOR', ['A item', 'B item', 'A note', 'B note', 'A provider', 'B provider', 'A task', 'B task']],
  ['door  & ', ['A provider', 'B provider']],
  ['rosa velez', ['A provider', 'B provider']],
  ["mother's “front door”", ['A task', 'B task']],
  ['100% wool,', ['A note', 'B note']],
  ['%20', []],
  ['data', []],
  ['null', []],
  ['the door', ['A note', 'B note']],
  ['back door', ['A item', 'B item']],
  ['door  MOTHER’S', ['A task', 'B task']],
])('"%s" finds %j', (text, ids) => {
  expect(found(text, home('A'), home('B'))).toEqual(ids);
});

test('a word finds at most 100 records, and a blank search shows everything', () => {
  const timeline = Array.from({ length: 150 }, (_, i) => ({ uuid: i, title: 'Door' }));
  expect(found('door', home('A', { timeline }))).toHaveLength(100);
  // 150 tasks, plus one item, one note and one provider. The limit of 100 does not apply.
  expect(found('  ', home('A', { timeline }))).toHaveLength(153);
});
