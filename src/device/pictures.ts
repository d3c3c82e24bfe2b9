/** Photos, videos and documents from the phone's own pickers; in the browser from its file chooser. */
import * as DocumentPicker from 'expo-document-picker';
import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import * as ImagePicker from 'expo-image-picker';
import * as MediaLibrary from 'expo-media-library/legacy';
import { Platform } from 'react-native';
import { logger } from '@/lib/log';
import { captureException } from './crash';
import { checkPermission } from './permissions';

const log = logger('abodely-mobile.device');

export interface PickedFile {
  uri: string;
  /** With its extension, which a browser's address lacks. */
  name?: string;
  type?: 'image' | 'video';
  width?: number;
  height?: number;
}
/** A photo of the app's own camera, or one chosen in its place. */
export interface Photo extends PickedFile {
  selectedFromGallery?: true;
}
/** No files: the user backed out, or `denied` the permission. */
export interface Picked {
  denied: boolean;
  files: PickedFile[];
}

const DENIED: Picked = { denied: true, files: [] };

const picked = ({ assets }: ImagePicker.ImagePickerResult): Picked => ({
  denied: false,
  files: (assets ?? []).map(({ uri, fileName, type, width, height }) => ({
    uri,
    name: fileName ?? undefined,
    type: type === 'video' ? 'video' : 'image',
    width,
    height,
  })),
});

/** iPhones keep many videos in the cloud only; without this they cannot be chosen. */
const withCloud = { shouldDownloadFromNetwork: true };

/** One photo or video. */
export async function pickImageFromLibrary(): Promise<Picked> {
  if (!(await checkPermission('CAMERA_ROLL'))) return DENIED;
  return picked(
    await ImagePicker.launchImageLibraryAsync({ mediaTypes: ['images', 'videos'], ...withCloud }),
  );
}

/** A photo or video taken with the phone's own camera app. */
export async function takePhotoWithCamera(): Promise<Picked> {
  if (!(await checkPermission('CAMERA_ROLL')) || !(await checkPermission('CAMERA'))) return DENIED;
  return picked(await ImagePicker.launchCameraAsync({ mediaTypes: ['images', 'videos'] }));
}

/** Several photos, and videos unless only photos are wanted, in the order of their selection. */
export async function pickImagesFromCameraRoll({
  mediaType = 'all',
  maxSelectedAssets = 10,
}: {
  mediaType?: 'all' | 'image';
  maxSelectedAssets?: number;
} = {}): Promise<Picked> {
  if (!(await checkPermission('CAMERA_ROLL'))) return DENIED;
  const answer = picked(
    await ImagePicker.launchImageLibraryAsync({
      mediaTypes: mediaType === 'image' ? ['images'] : ['images', 'videos'],
      allowsMultipleSelection: maxSelectedAssets > 1,
      orderedSelection: true,
      selectionLimit: maxSelectedAssets,
      ...withCloud,
    }),
  );
  // Browsers and old Android versions know no limit.
  return { ...answer, files: answer.files.slice(0, maxSelectedAssets) };
}

/** One photo through the system's own picker, which needs no permission. */
export const pickLibraryPhoto = async (): Promise<Picked> =>
  picked(await ImagePicker.launchImageLibraryAsync({ mediaTypes: ['images'] }));

/** The photo that a picker gives. Nothing when the user backed out or made a video, or the picker failed. */
export async function onePhotoFrom(pick: () => Promise<Picked>): Promise<PickedFile | undefined> {
  try {
    return (await pick()).files.find(({ type }) => type !== 'video');
  } catch (error) {
    captureException(error);
    return undefined;
  }
}

export async function pickPdfDocument(): Promise<Picked> {
  const { assets } = await DocumentPicker.getDocumentAsync({ type: 'application/pdf' });
  return { denied: false, files: (assets ?? []).map(({ uri, name }) => ({ uri, name })) };
}

const UPLOAD_SIZE = 2000;
/** Their pictures may have a clear ground. In a JPEG that would be black, as the text on it often is. */
const clearFormats = /\.(png|webp|gif)$/i;

/**
 * The address of a JPEG that fits into 2000 by 2000 pixels, on phones of a PNG where the ground may be clear; the
 * given one when the picture cannot be read.
 */
export async function resizeImageForUpload(uri: string): Promise<string> {
  try {
    const context = ImageManipulator.manipulate(uri);
    const { width, height } = await context.renderAsync();
    // Phones cannot do this. In browsers the addresses of picked files have no ending.
    if (Platform.OS === 'web') context.extent({ backgroundColor: 'white', width, height });
    if (Math.max(width, height) > UPLOAD_SIZE)
      context.resize(width >= height ? { width: UPLOAD_SIZE } : { height: UPLOAD_SIZE });
    const image = await context.renderAsync();
    const format = clearFormats.test(uri) ? SaveFormat.PNG : SaveFormat.JPEG;
    return (await image.saveAsync({ format, compress: 0.8 })).uri;
  } catch (error) {
    log.info('[ERROR] Resizing an image failed', error);
    return uri;
  }
}

/** Whether the photo or video now stands in the phone's library. A browser has none. */
export async function saveToPhotoLibrary(uri: string): Promise<boolean> {
  if (Platform.OS === 'web') return false;
  try {
    const { granted } = await MediaLibrary.requestPermissionsAsync(true);
    if (granted) await MediaLibrary.saveToLibraryAsync(uri);
    return granted;
  } catch (error) {
    log.info('[ERROR] Saving to the photo library failed', error);
    return false;
  }
}
