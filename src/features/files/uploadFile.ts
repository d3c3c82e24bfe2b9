import { ifStillSignedIn, refusedFile, upload, uploadMediaType } from '@/backend';
import { type PickedFile, resizeImageForUpload } from '@/device/pictures';

/** Uploads a file and returns its link. Photos are scaled down first. */
export async function uploadFile({ uri, name, type, mediaType }: PickedFile): Promise<string> {
  if (type !== 'image' && !isKnown(uploadMediaType(name, uri, mediaType))) {
    // The backend would store a file of another type, but nobody could open it.
    throw refusedFile(
      type === 'video' ? 'Videos must be MP4, MOV or WebM files.' : 'Documents must be PDF files.',
    );
  }
  const resized = type === 'image' ? await ifStillSignedIn(resizeImageForUpload(uri)) : uri;
  // The file was not converted, so its name and media type are still right.
  if (resized === uri) return upload(uri, name, mediaType);
  const ending = resized.endsWith('.png') ? 'png' : 'jpg';
  return upload(resized, `${name?.replace(/\.[^.]*$/, '') ?? 'photo'}.${ending}`);
}

const isKnown = (mediaType: string | undefined) => mediaType !== undefined && mediaType !== 'unknown';

export const uploadPhoto = (photo: PickedFile) => uploadFile({ ...photo, type: 'image' });

/**
 * Uploads a photo at its full size. Only formats that not every device can open, such as an iPhone's HEIC,
 * are converted and scaled down.
 */
export const uploadFullSizePhoto = (photo: PickedFile) =>
  /^image\/(jpeg|png)$/.test(photo.mediaType ?? '')
    ? upload(photo.uri, photo.name, photo.mediaType)
    : uploadPhoto(photo);
