/** Photos, videos and documents from the phone's own pickers; in the browser from its file chooser. */
import * as DocumentPicker from 'expo-document-picker';
import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import * as ImagePicker from 'expo-image-picker';
import * as MediaLibrary from 'expo-media-library/legacy';
import { Platform } from 'react-native';
import { logger } from '@/lib/log';
import { counted } from '@/lib/text';
import { logAnalyticsEvent } from './analytics';

const log = logger('abodely-mobile.device');
const chooserLog = logger('abodely-mobile.redesign.utils.camera');

export interface PickedFile {
  uri: string;
  /** Often ends in the file's extension, which `uri` lacks in browsers. */
  name?: string;
  type?: 'image' | 'video';
  /** As the picker reports it, such as "image/heic". On phones, documents are always PDF files. */
  mediaType?: string;
  width?: number;
  height?: number;
}
/** A photo taken with the app's own camera, or chosen from the gallery instead. */
export interface Photo extends PickedFile {
  selectedFromGallery?: true;
}
/** The result of a picker. `pickFiles` in `src/state` reports the `note` or the refusal to the user. */
export interface Picked {
  /** Empty if the user cancelled. */
  files: PickedFile[];
  /** The user does not let the app use the camera. */
  isRefused?: true;
  /** A message for the user that explains why some of the chosen files are missing. */
  note?: string;
}

function picked({ assets }: ImagePicker.ImagePickerResult, limit = Number.POSITIVE_INFINITY): Picked {
  const chosen = assets ?? [];
  // The picker measures each photo. A photo without a size is unreadable, so nobody could view it later.
  const readable = chosen.filter(({ type, width, height }) => type === 'video' || (width > 0 && height > 0));
  const unreadableCount = chosen.length - readable.length;
  const notes = [
    unreadableCount > 0 &&
      `${counted(unreadableCount, 'photo')} cannot be read. Photos should be JPEG or PNG files.`,
    readable.length > limit &&
      `You chose ${readable.length} files. Only the first ${limit === 1 ? 'was' : `${limit} were`} used.`,
  ];
  return {
    files: readable.slice(0, limit).map(({ uri, fileName, type, mimeType, width, height }) => ({
      uri,
      name: fileName ?? undefined,
      type: type === 'video' ? 'video' : 'image',
      mediaType: mimeType,
      width,
      height,
    })),
    note: notes.filter(Boolean).join('\n') || undefined,
  };
}

/** Logs a picker's error and throws it again, so that the caller can report it to the user. */
const logAndRethrow =
  (write: (...parts: unknown[]) => void, line: string) =>
  (error: unknown): never => {
    write(line, error);
    throw error;
  };

/** iPhones keep many videos only in the cloud. Without this option the user could not choose them. */
const withCloud = { shouldDownloadFromNetwork: true };

/** Lets the user pick one photo or video. Needs no permission: the system hands over only the chosen file. */
export const pickPhotoOrVideo = async (): Promise<Picked> =>
  picked(await ImagePicker.launchImageLibraryAsync({ mediaTypes: ['images', 'videos'], ...withCloud }));

/** Lets the user pick several photos and videos, and returns them in the order of their selection. */
export async function pickPhotosAndVideos({
  mediaType = 'all',
  maxSelectedAssets = 10,
}: {
  mediaType?: 'all' | 'image';
  maxSelectedAssets?: number;
} = {}): Promise<Picked> {
  const answer = await ImagePicker.launchImageLibraryAsync({
    mediaTypes: mediaType === 'image' ? ['images'] : ['images', 'videos'],
    allowsMultipleSelection: maxSelectedAssets > 1,
    orderedSelection: true,
    selectionLimit: maxSelectedAssets,
    ...withCloud,
  }).catch(logAndRethrow(log.warn, 'Error in batch upload launch-image-library: '));
  // Browsers ignore `selectionLimit`, so `picked` applies the limit, too.
  return picked(answer, maxSelectedAssets);
}

export const pickLibraryPhoto = async (): Promise<Picked> =>
  picked(
    await ImagePicker.launchImageLibraryAsync({ mediaTypes: ['images'] }).catch(
      logAndRethrow(chooserLog.info, 'Error loading image from camera roll: '),
    ),
  );

/**
 * Takes a photo with the phone's own camera app. If the app may not use the camera, the result has
 * `isRefused`. This never happens in browsers, which always report the permission as granted.
 */
export async function takePhotoWithCamera(): Promise<Picked> {
  const { granted } = await ImagePicker.requestCameraPermissionsAsync().catch(
    logAndRethrow(log.info, '[ERROR] Camera permissions error'),
  );
  logAnalyticsEvent('permission_check', { 'permission-type': 'CAMERA', 'permission-granted': granted });
  if (!granted) return { files: [], isRefused: true };
  return picked(await ImagePicker.launchCameraAsync({ mediaTypes: ['images'] }));
}

/** Whether the user has already allowed the app to use the camera. Does not ask. */
export const hasCameraPermission = async (): Promise<boolean> =>
  (await ImagePicker.getCameraPermissionsAsync()).granted;

/** The name of a photo taken with Android's camera app: a uuid, unlike the names of library photos. */
const cameraFileName = /^[\da-f]{8}(-[\da-f]{4}){3}-[\da-f]{12}\.jpeg$/;

/**
 * While the user takes a photo with the camera app, Android may close this app. After the restart, the form
 * that needed the photo is no longer open. So this function saves the photo to the phone's library. Resolves
 * to true if it has saved a photo.
 */
export async function saveLostPhotoToLibrary(): Promise<boolean> {
  if (Platform.OS !== 'android') return false;
  try {
    const result = await ImagePicker.getPendingResultAsync();
    const photo = result && 'assets' in result ? result.assets?.[0] : undefined;
    // Android may also have closed the app while the user was choosing a photo from the library. Then `photo`
    // is that photo. It is still in the library, so only a photo from the camera app is saved.
    return cameraFileName.test(photo?.fileName ?? '') && (await saveToPhotoLibrary(photo?.uri as string));
  } catch (error) {
    log.info('[ERROR] Looking for a lost photo failed', error);
    return false;
  }
}

export async function pickPdfDocument(): Promise<Picked> {
  const { assets } = await DocumentPicker.getDocumentAsync({ type: 'application/pdf' });
  const files = (assets ?? []).map(({ uri, name, mimeType }) => ({
    uri,
    name,
    // On phones, the user can only pick PDF files. `mimeType` may be wrong: iOS guesses it from the name.
    mediaType: Platform.OS === 'web' ? mimeType : 'application/pdf',
  }));
  return { files };
}

const UPLOAD_SIZE = 2000;
/**
 * Pictures in these formats may have a transparent background. In a JPEG it would turn black, and black text
 * on it would be unreadable.
 */
const transparentFormats = /\.(png|webp|gif)$/i;

/** Photos are resized one after the other: an open photo takes a hundred times the memory of its file. */
let lastResize: Promise<unknown> = Promise.resolve();

/**
 * Converts a picture to a JPEG of at most 2000 by 2000 pixels and returns its address. On phones, a picture
 * that may be transparent becomes a PNG. If the picture cannot be read, returns the given address.
 */
export function resizeImageForUpload(uri: string): Promise<string> {
  const resized = lastResize.then(() => resize(uri));
  lastResize = resized;
  return resized;
}

async function resize(uri: string): Promise<string> {
  try {
    const context = ImageManipulator.manipulate(uri);
    const original = await context.renderAsync();
    const { width, height } = original;
    // In browsers `uri` has no extension, so every picture becomes a JPEG (see `format` below). A JPEG cannot
    // be transparent: fill the background with white. `extent` only exists in browsers.
    if (Platform.OS === 'web') context.extent({ backgroundColor: 'white', width, height });
    if (Math.max(width, height) > UPLOAD_SIZE)
      context.resize(width >= height ? { width: UPLOAD_SIZE } : { height: UPLOAD_SIZE });
    const image = await context.renderAsync();
    const format = transparentFormats.test(uri) ? SaveFormat.PNG : SaveFormat.JPEG;
    const saved = await image.saveAsync({ format, compress: 0.8 });
    for (const opened of [original, image, context]) opened.release();
    return saved.uri;
  } catch (error) {
    log.info('[ERROR] Resizing an image failed', error);
    return uri;
  }
}

/** Saves a photo or video to the phone's library. Resolves to false if that fails, as it does in browsers. */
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
