import { type Item, runMutation, upload } from '@/backend';
import type { Uuid } from '@/lib/ids';
import { initialState } from '@/state/initial';
import { store } from '@/store';
import {
  changedFacts,
  draftOf,
  type ItemDraft,
  isBrandOrModelChanged,
  isBrandOrModelReplaced,
} from '../draft';
import { saveItem } from '../saveItem';

// A refetch changes nothing, as if the backend had the same record as the app.
jest.mock('@/state/requests', () => ({
  ...jest.requireActual('@/state/requests'),
  refetchSlot: async () => {},
}));
jest.mock('@/backend', () => ({
  ...jest.requireActual('@/backend'),
  upload: jest.fn(),
  runMutation: jest.fn(),
}));
jest.mock('@/device/pictures', () => ({ resizeImageForUpload: async (uri: string) => uri }));

const kettle = {
  id: 'Asset-1',
  uuid: 'kettle',
  nickname: 'Kettle',
  tagName: null,
  manufacturerName: 'Acme',
  modelNumber: null,
  serialNumber: 'S1',
  manufactureDate: null,
  parent: { id: 'kitchen', name: 'Kitchen' },
} as Item;

const began = draftOf(kettle);
const update = runMutation as jest.Mock;
async function sentFor(fields: Partial<ItemDraft>, item = kettle, isOtherProduct?: boolean) {
  update.mockClear();
  await saveItem(item, fields, isOtherProduct);
  return update.mock.calls[0][1];
}
beforeAll(() => {
  store.reset(initialState());
  store.register({ events: { 'asset-saved': () => {} } });
});

test("only the user's changes are saved, even if the item was reloaded in the meantime", async () => {
  const correctedElsewhere = { ...kettle, nickname: 'Tea kettle' };
  expect(await sentFor({ serialNumber: '', groupId: 'cellar' as Uuid }, correctedElsewhere)).toEqual({
    id: 'kettle',
    serialNumber: '',
    assetGroupId: 'cellar',
  });
  const made = { ...kettle, manufactureDate: { month: 3, year: 2018 } } as Item;
  expect((await sentFor({ manufactureYear: 2019 }, made)).manufactureDate).toEqual({
    month: 3,
    year: 2019,
  });
  expect(await sentFor({ nickname: '  ', manufactureYear: 2019 })).toEqual({
    id: 'kettle',
    nickname: '',
  });
});

test('the product is looked up again when the user says so, or when its label was rejected', async () => {
  const rejected = { ...kettle, alertStatus: 'errored' } as Item;
  expect((await sentFor({}, kettle, true)).requestTranscription).toBe(true);
  expect((await sentFor({}, kettle, false)).requestTranscription).toBe(false);
  expect((await sentFor({}, rejected, false)).requestTranscription).toBe(true);
});

test.each([
  ['fails', () => Promise.reject(new Error('The file was not uploaded.'))],
  ['gets no answer for two minutes', () => new Promise(() => {})],
])('nothing is saved when the upload of the chosen photo %s', async (_, uploading) => {
  jest.useFakeTimers();
  (upload as jest.Mock).mockImplementation(uploading);
  const saving = expect(sentFor({ photo: { uri: 'file:label' } })).rejects.toThrow('not uploaded');
  await jest.advanceTimersByTimeAsync(120_000);
  await saving;
  expect(update).not.toHaveBeenCalled();
});

test('changes are listed with the old and the new value', () => {
  const draft = { ...began, modelNumber: 'K2', manufactureMonth: 3 };
  expect(changedFacts(draft, began)).toEqual([
    { label: 'MODEL', before: '', after: 'K2' },
    { label: 'MANUFACTURE MONTH', before: '', after: 'March' },
  ]);
});

test.each([
  ['a brand was replaced', { manufacturerName: 'Volt' }, true, true],
  ['a brand was removed', { manufacturerName: '' }, true, true],
  ['a model was added', { modelNumber: 'K2' }, true, false],
  ['a text was typed back', { manufacturerName: 'Acme', modelNumber: '' }, false, false],
])('whether the product is looked up again and confirmed when %s', (_, fields, isLookedUp, isAskedAbout) => {
  const draft = { ...began, ...fields };
  expect([isBrandOrModelChanged(draft, began), isBrandOrModelReplaced(draft, began)]).toEqual([
    isLookedUp,
    isAskedAbout,
  ]);
});
