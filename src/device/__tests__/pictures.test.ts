/*
 * Exercises taking, choosing, rescuing and resizing pictures, with Expo's native modules replaced
 * by mocks. The mocks supply what the camera or library would return, and the tests look at the
 * resulting files, notes and calls. The resizing test also counts the native objects that are
 * open, because these hold memory until they are released.
 */
import { ImageManipulator } from 'expo-image-manipulator';
import * as ImagePicker from 'expo-image-picker';
import * as MediaLibrary from 'expo-media-library/legacy';
import { Platform } from 'react-native';
import {
  pickPhotosAndVideos,
  resizeImageForUpload,
  saveLostPhotoToLibrary,
  takePhotoWithCamera,
} from '../pictures';

jest.mock('expo-image-picker');
jest.mock('expo-media-library/legacy');
jest.mock('expo-image-manipulator', () => ({
  SaveFormat: { JPEG: 'jpg', PNG: 'png' },
  ImageManipulator: { manipulate: jest.fn() },
}));

/**
 * A width of 0 makes a photo count as unreadable, so the default is an arbitrary size above that.
 */
const photo = (uri: string, width = 4) => ({ uri, fileName: uri, type: 'image', width, height: width });
const choose = (...assets: object[]) =>
  jest.mocked(ImagePicker.launchImageLibraryAsync).mockResolvedValue({ canceled: false, assets } as never);

test('the camera opens only with the permission to use it', async () => {
  const ask = jest.mocked(ImagePicker.requestCameraPermissionsAsync);
  const open = jest.mocked(ImagePicker.launchCameraAsync);
  open.mockResolvedValue({ canceled: false, assets: [photo('taken')] } as never);
  ask.mockResolvedValue({ granted: false } as never);
  expect(await takePhotoWithCamera()).toEqual({ files: [], isRefused: true });
  expect(open).not.toHaveBeenCalled();
  ask.mockResolvedValue({ granted: true } as never);
  expect((await takePhotoWithCamera()).files).toMatchObject([{ name: 'taken' }]);
});

test('a note reports chosen files that are unreadable or exceed the limit', async () => {
  // The damaged photo is dropped before the limit applies: of four choices three files remain, and
  // the first two are kept. The video has no width here and still counts as readable.
  choose(photo('a'), photo('damaged', 0), { type: 'video', uri: 'film' }, photo('b'));
  const { files, note } = await pickPhotosAndVideos({ maxSelectedAssets: 2 });
  expect(files.map(({ uri }) => uri)).toEqual(['a', 'film']);
  expect(note).toMatch(/^1 photo cannot be read.*\n.*3 files.*first 2/);
  // Exactly as many files as the limit allows produce no note.
  choose(photo('a'), photo('b'));
  expect((await pickPhotosAndVideos({ maxSelectedAssets: 2 })).note).toBeUndefined();
});

// The photo is saved on Android if its file name is a UUID; a name such as "IMG_1.jpeg" is left
// alone.
test.each([
  ['android', '123e4567-e89b-42d3-a456-426614174000.jpeg', true],
  ['android', 'IMG_1.jpeg', false],
  ['ios', '123e4567-e89b-42d3-a456-426614174000.jpeg', false],
])('after %s has closed the app, the photo "%s" is saved: %p', async (os, fileName, isKept) => {
  jest.replaceProperty(Platform, 'OS', os as 'ios');
  const result = { canceled: false, assets: [{ ...photo('file:///lost'), fileName }] } as never;
  jest.mocked(ImagePicker.getPendingResultAsync).mockResolvedValue(result);
  jest.mocked(MediaLibrary.requestPermissionsAsync).mockResolvedValue({ granted: true } as never);
  // The reset removes the calls of the previous row, since the whole list of calls is compared
  // below.
  const save = jest.mocked(MediaLibrary.saveToLibraryAsync).mockReset();
  expect(await saveLostPhotoToLibrary()).toBe(isKept);
  expect(save.mock.calls).toEqual(isKept ? [['file:///lost']] : []);
  // Also puts back the replaced `Platform.OS`, which would otherwise affect the tests that follow.
  jest.restoreAllMocks();
});

test('photos are resized one after the other, and a PNG stays a PNG to keep its transparency', async () => {
  let [open, most] = [0, 0];
  // Counts an object as open from its creation until its `release`, and remembers the highest
  // count reached.
  const opened = <T extends object>(picture: T) => {
    open += 1;
    most = Math.max(most, open);
    const release = () => {
      open -= 1;
    };
    return { ...picture, release };
  };
  const renderAsync = async () =>
    opened({
      width: 4,
      height: 3,
      // The format becomes the file extension, so the returned URI shows which format was
      // requested.
      saveAsync: async ({ format }: { format: string }) => ({ uri: `file:///small.${format}` }),
    });
  jest.mocked(ImageManipulator.manipulate).mockImplementation(uri => {
    // A picture that cannot be opened must not reject the whole batch: its original URI is
    // returned instead.
    if (uri === 'damaged') throw new Error('It cannot be read.');
    return opened({ renderAsync }) as never;
  });
  const picked = ['file:///IMG_1.HEIC', 'damaged', 'file:///scan.PNG'];
  // All three are requested at the same moment, so the limit on open objects has to come from
  // `resizeImageForUpload` itself.
  const sent = await Promise.all(picked.map(resizeImageForUpload));
  expect(sent).toEqual(['file:///small.jpg', 'damaged', 'file:///small.png']);
  // All objects were released. At most three were open at once: one photo's editing context and two images.
  expect([open, most]).toEqual([0, 3]);
});
