/*
 * Tests how groups, items, providers and files are added up over homes, with missing counts taken
 * as zero and sample groups left out.
 */
import { type CountedHome, type HomeCounts, recordCountsOf } from '../homeCounts';

const oneOfEach = { imagesCount: 1, videosCount: 1, documentsCount: 1, notesCount: 1, receiptsCount: 1 };
const none = { groups: 0, items: 0, providers: 0, files: 0 };
/**
 * Contains 7 files: 2 receipts of its own, 5 files of the first item and none of the second. With
 * the 5 files of the home itself, the second case below gets 12.
 */
const kitchen = { name: 'Kitchen', receiptsCount: 2, assets: [oneOfEach, { imagesCount: null }] };

test.each<[string, CountedHome[], Partial<HomeCounts>]>([
  ['a home of which nothing is known', [{ assetGroups: null }], {}],
  ['files on every level', [{ ...oneOfEach, assetGroups: [kitchen] }], { groups: 1, items: 2, files: 12 }],
  [
    'samples are left out',
    [{ notesCount: 3, assetGroups: [{ ...kitchen, name: 'Examples' }] }],
    { files: 3 },
  ],
  ['only by their exact name', [{ assetGroups: [{ name: 'examples' }] }], { groups: 1 }],
  [
    'several homes add up',
    [
      { assetGroups: [kitchen], serviceProviders: [{}] },
      { imagesCount: 1, serviceProviders: [{}, {}] },
    ],
    { groups: 1, items: 2, providers: 3, files: 8 },
  ],
])('counting: %s', (_, homes, counts) => {
  expect(recordCountsOf(homes)).toEqual({ ...none, ...counts });
});
