import { type Item, upload } from '@/backend';
import type { Uuid } from '@/lib/ids';
import { initialState } from '@/state/initial';
import { store } from '@/store';
import { changesIn, draftOf, type ItemDraft, mayBeOtherProduct } from '../draft';
import { saveItem } from '../save';

jest.mock('@/backend', () => ({ upload: jest.fn(), RequestFailure: Error, queryDocuments: {} }));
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

const update = jest.fn();
async function sentFor(fields: Partial<ItemDraft>, item = kettle, isOtherProduct?: boolean) {
  update.mockClear();
  await saveItem(item, { ...draftOf(item), ...fields }, isOtherProduct);
  return update.mock.calls[0][0];
}
beforeAll(() => {
  const ignore = () => {};
  const mutate = (
    _: unknown,
    __: string,
    { variables, success }: { variables: object; success: () => void },
  ) => {
    update(variables);
    success();
  };
  store.reset(initialState());
  store.register({ events: { mutate, 'get-asset': ignore, 'get-asset-groups': ignore } as object });
});

test('only what the user said is saved: unknown texts stay unknown, emptied ones are cleared', async () => {
  expect(await sentFor({ serialNumber: '', groupId: 'cellar' as Uuid })).toEqual({
    id: 'Asset-1',
    nickname: 'Kettle',
    tagName: null,
    manufacturerName: 'Acme',
    modelNumber: null,
    serialNumber: '',
    assetGroupId: 'cellar',
    nameplateLink: null,
  });
  const { manufactureDate } = await sentFor({ manufactureDate: { year: 2019 } });
  expect(manufactureDate).toEqual({ month: 1, year: 2019 });
});

test('the product is looked up again when the user says so, or when its label was rejected', async () => {
  const rejected = { ...kettle, alertStatus: 'errored' } as Item;
  expect((await sentFor({}, kettle, true)).requestTranscription).toBe(true);
  expect((await sentFor({}, kettle, false)).requestTranscription).toBe(false);
  expect((await sentFor({}, rejected, false)).requestTranscription).toBe(true);
});

test('without the chosen photo nothing is saved', async () => {
  (upload as jest.Mock).mockResolvedValue(undefined);
  await expect(sentFor({ photo: { uri: 'file:label' } })).rejects.toThrow();
  expect(update).not.toHaveBeenCalled();
});

test('changes are told as before and after; a text typed back is none', () => {
  const draft = { ...draftOf(kettle), modelNumber: 'K2', manufactureDate: { month: 3 } };
  expect(changesIn(draft, kettle)).toEqual([
    { label: 'MODEL', before: '', after: 'K2' },
    { label: 'MANUFACTURE MONTH', before: '', after: 'March' },
  ]);
  expect(mayBeOtherProduct(draft, kettle)).toBe(true);
  expect(mayBeOtherProduct({ ...draft, modelNumber: '' }, kettle)).toBe(false);
});
