/*
 * Tests the logic of the item's screen without drawing it: the choice and order of pictures, the
 * order of dialogs, and the text for sharing. Items are partial objects with just the fields that
 * a case needs.
 */
import { act, renderHook } from '@testing-library/react-native';
import type { Item } from '@/backend';
import { historySubs } from '@/features/items/history';
import { initialState } from '@/state/initial';
import { sharedSubs } from '@/state/shared';
import { store } from '@/store';
import { slidesOf } from '../carousel/slides';
import { sharedText } from '../shareItem';
import { useItemScreen } from '../useItemScreen';

const photo = (id: string, category = 'image', details = {}) => ({
  id,
  category,
  link: `/${id}`,
  shareStatus: null,
  ...details,
});
const inModel = { level: 'Model' };

test('an item shows each picture once: its own, then one of its model and one of its kind', () => {
  // "tap" is both the primary image and in the contents, so it must appear once, with its small
  // link. The label follows the item's other photos. The pending photo, the one without a link and
  // the receipt are left out.
  const item = {
    primaryImage: { ...photo('tap'), imageLink: '/tap-small', level: 'Asset' },
    contents: [
      photo('label', 'nameplate'),
      photo('tap'),
      photo('sink'),
      photo('offered', 'image', { shareStatus: 'pending' }),
      photo('lost', 'image', { link: null }),
      photo('bill', 'receipt'),
    ],
    model: {
      contents: [
        photo('m1', 'image', inModel),
        photo('m2', 'image', { ...inModel, mediaType: 'image/svg+xml' }),
      ],
    },
    tag: { contents: [photo('t1', 'image', inModel), photo('t2', 'image', { level: 'Tag' })] },
  };
  // One picture each comes from model and kind: m2, the SVG, is preferred to m1, and t1 is passed
  // over because its level is not that of the kind.
  const slides = slidesOf(item as unknown as Item);
  // The check for "add" is there because that slide is a plain string without a URL.
  expect(slides.map(slide => slide !== 'add' && slide.url)).toEqual([
    '/tap-small',
    '/sink',
    '/label',
    '/m2',
    '/t2',
  ]);
});

test('only the most important of several dialogs is shown, and the others wait', () => {
  jest.useFakeTimers();
  store.register({ subs: { ...sharedSubs, ...historySubs } });
  store.reset(initialState());
  const { result } = renderHook(useItemScreen);
  // Runs a step inside `act`, so that the hook has rendered again before the dialog is read.
  const shownAfter = (step: () => void) => {
    act(step);
    return result.current.dialog;
  };
  // Taken once, from the first render. The steps work as long as these functions build on the
  // latest state, not on the one they were created with.
  const { openDialog, closeDialog } = result.current.actions;
  expect(shownAfter(() => openDialog('snooze'))).toBe('snooze');
  expect(shownAfter(() => openDialog('recall'))).toBe('recall');
  // Delete ranks below recall, so it stays hidden until the recall is closed. Snooze, asked for
  // first, comes last.
  expect(shownAfter(() => openDialog('delete'))).toBe('recall');
  expect(shownAfter(() => closeDialog('recall'))).toBe('delete');
  expect(shownAfter(() => closeDialog('delete'))).toBe('snooze');
  expect(shownAfter(() => closeDialog('snooze'))).toBeUndefined();
});

test('the text of a shared item leaves out unknown details', () => {
  const item = { manufacturerName: 'Ostrevar', tagName: 'Dishwasher', modelNumber: 'OV-D14P' } as Item;
  const lines = (details: object) => sharedText({ ...item, ...details }).message.split('\n');
  expect(lines({ serialNumber: '7', manufactureMonth: 3, manufactureYear: 2019 }).slice(0, 4)).toEqual([
    'Details for Ostrevar Dishwasher',
    'Model: OV-D14P',
    'Serial: 7',
    'Manufactured: March 2019',
  ]);
  // A year without a month gives no "Manufactured" line, and there is no serial number, so the
  // third line is already the next part.
  expect(lines({ manufactureYear: 2019 })[2]).toBe('Full details: ');
  const heirloom = { nickname: 'Clock', manufacturerName: null, tagName: null, modelNumber: '' };
  expect(lines(heirloom)).toEqual(['Details for Clock', expect.stringMatching(/^Find your manuals/)]);
});
