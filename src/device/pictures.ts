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
  /** Often with its extension, which a browser's address lacks. */
  name?: string;
  type?: 'image' | 'video';
  /** Such as "image/heic", as the picker tells it. */
  mediaType?: string;
  width?: number;
  height?: number;
}
/** A photo of the app's own camera, or one chosen in its place. */
export interface Photo extends PickedFile {
  selectedFromGallery?: true;
}
/** What a picker gives. `pickFiles` in `src/state` opens one and tells the user the rest. */
export interface Picked {
  /** None when the user backed out. */
  files: PickedFile[];
  /** The user does not let the app use the camera. */
  isRefused?: true;
  /** Why files are missing that the user chose. */
  note?: string;
}

function picked({ assets }: ImagePicker.ImagePickerResult, limit = Number.POSITIVE_INFINITY): Picked {
  const chosen = assets ?? [];
  // The picker measures them. What it cannot read nobody would see later.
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

/** Only for the log: whoever opened the picker tells the user. */
const logAndRethrow =
  (write: (...parts: unknown[]) => void, line: string) =>
  (error: unknown): never => {
    write(line, error);
    throw error;
  };

/** iPhones keep many videos in the cloud only; without this they cannot be chosen. */
const withCloud = { shouldDownloadFromNetwork: true };

/** One photo or video. The system's pickers hand out what is chosen in them, and need no permission. */
export const pickPhotoOrVideo = async (): Promise<Picked> =>
  picked(await ImagePicker.launchImageLibraryAsync({ mediaTypes: ['images', 'videos'], ...withCloud }));

/** Several photos, and videos unless only photos are wanted, in the order of their selection. */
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
  // Browsers know no limit.
  return picked(answer, maxSelectedAssets);
}

/** One photo. */
export const pickLibraryPhoto = async (): Promise<Picked> =>
  picked(
    await ImagePicker.launchImageLibraryAsync({ mediaTypes: ['images'] }).catch(
      logAndRethrow(chooserLog.info, 'Error loading image from camera roll: '),
    ),
  );

/** A photo taken with the phone's own camera app. A browser asks for no permission. */
export async function takePhotoWithCamera(): Promise<Picked> {
  const { granted } = await ImagePicker.requestCameraPermissionsAsync().catch(
    logAndRethrow(log.info, '[ERROR] Camera permissions error'),
  );
  logAnalyticsEvent('permission_check', { 'permission-type': 'CAMERA', 'permission-granted': granted });
  if (!granted) return { files: [], isRefused: true };
  return picked(await ImagePicker.launchCameraAsync({ mediaTypes: ['images'] }));
}

/** Without asking for it. */
export const hasCameraPermission = async (): Promise<boolean> =>
  (await ImagePicker.getCameraPermissionsAsync()).granted;

/** Android's name for the file that its camera app writes to. */
const cameraFileName = /^[\da-f]{8}(-[\da-f]{4}){3}-[\da-f]{12}\.jpeg$/;

/**
 * Android may end the app while its camera app is open. The form that wanted the photo is gone then, so the photo
 * goes to the phone's library. Resolves to whether there was one.
 */
export async function saveLostPhotoToLibrary(): Promise<boolean> {
  if (Platform.OS !== 'android') return false;
  try {
    const result = await ImagePicker.getPendingResultAsync();
    const photo = result && 'assets' in result ? result.assets?.[0] : undefined;
    // What was chosen from the library still is there.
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
    // Phones offer nothing else, and iOS reads the type from the name alone.
    mediaType: Platform.OS === 'web' ? mimeType : 'application/pdf',
  }));
  return { files };
}

const UPLOAD_SIZE = 2000;
/** Their pictures may have a clear ground. In a JPEG that would be black, as the text on it often is. */
const transparentFormats = /\.(png|webp|gif)$/i;

/** Opened, a photo takes a hundred times the memory of its file: there is one at a time. */
let lastResize: Promise<unknown> = Promise.resolve();

/**
 * The address of a JPEG that fits into 2000 by 2000 pixels, on phones of a PNG where the ground may be clear; the
 * given one when the picture cannot be read.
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
    // Phones cannot do this. In browsers the addresses of picked files have no ending.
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
