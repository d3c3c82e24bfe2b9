import { ImageManipulator } from 'expo-image-manipulator';
import * as ImagePicker from 'expo-image-picker';
import { pickImagesFromCameraRoll, resizeImageForUpload, takePhotoWithCamera } from '../pictures';

jest.mock('expo-image-picker');
jest.mock('expo-image-manipulator', () => ({
  SaveFormat: { JPEG: 'jpg', PNG: 'png' },
  ImageManipulator: { manipulate: jest.fn() },
}));

const answer = (library: boolean, camera: boolean) => {
  jest
    .mocked(ImagePicker.requestMediaLibraryPermissionsAsync)
    .mockResolvedValue({ granted: library } as never);
  jest.mocked(ImagePicker.requestCameraPermissionsAsync).mockResolvedValue({ granted: camera } as never);
};
const photo = (n: number) => ({ uri: `blob:${n}`, fileName: `${n}.jpg`, type: 'image', width: 4, height: 3 });
const chosen = (count: number) =>
  ({ canceled: false, assets: Array.from({ length: count }, (_, n) => photo(n)) }) as never;

test.each([
  [true, true],
  [true, false],
  [false, true],
])('taking a photo with library access %p and camera access %p', async (library, camera) => {
  answer(library, camera);
  const open = jest.mocked(ImagePicker.launchCameraAsync).mockReset().mockResolvedValue(chosen(1));
  const { denied, files } = await takePhotoWithCamera();
  const isAllowed = library && camera;
  expect(denied).toBe(!isAllowed);
  expect(open).toHaveBeenCalledTimes(isAllowed ? 1 : 0);
  expect(files.map(file => file.name)).toEqual(isAllowed ? ['0.jpg'] : []);
});

test('of several photos only as many come back as were asked for', async () => {
  answer(true, true);
  jest.mocked(ImagePicker.launchImageLibraryAsync).mockResolvedValue(chosen(5));
  expect((await pickImagesFromCameraRoll({ maxSelectedAssets: 3 })).files).toHaveLength(3);
});

test('a permission that cannot be asked for counts as refused', async () => {
  answer(true, true);
  jest.mocked(ImagePicker.requestCameraPermissionsAsync).mockRejectedValue(new Error('no camera'));
  expect(await takePhotoWithCamera()).toEqual({ denied: true, files: [] });
});

test.each([
  ['file:///IMG_1.HEIC', 'file:///small.jpg'],
  ['file:///scan.PNG', 'file:///small.png'],
])('on a phone %s goes up as %s, so no clear ground turns black', async (picked, sent) => {
  const renderAsync = async () => ({
    width: 4,
    height: 3,
    saveAsync: async ({ format }: { format: string }) => ({ uri: `file:///small.${format}` }),
  });
  jest.mocked(ImageManipulator.manipulate).mockReturnValue({ renderAsync } as never);
  expect(await resizeImageForUpload(picked)).toBe(sent);
});
