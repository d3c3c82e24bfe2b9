import { refusedFile, upload, uploadMediaType } from '@/backend';
import { type PickedFile, resizeImageForUpload } from '@/device/pictures';

/** A photo goes in a limited size, anything else as it is. Gives the link. */
export async function uploadFile({ uri, name, type, mediaType }: PickedFile): Promise<string> {
  if (type !== 'image' && !isKnown(uploadMediaType(name, uri, mediaType))) {
    // It would be stored, but nobody could open it.
    throw refusedFile(
      type === 'video' ? 'Videos must be MP4, MOV or WebM files.' : 'Documents must be PDF files.',
    );
  }
  const resized = type === 'image' ? await resizeImageForUpload(uri) : uri;
  // A photo that was not converted is still what it was.
  if (resized === uri) return upload(uri, name, mediaType);
  const ending = resized.endsWith('.png') ? 'png' : 'jpg';
  return upload(resized, `${name?.replace(/\.[^.]*$/, '') ?? 'photo'}.${ending}`);
}

const isKnown = (mediaType: string | undefined) => mediaType !== undefined && mediaType !== 'unknown';

export const uploadPhoto = (photo: PickedFile) => uploadFile({ ...photo, type: 'image' });

/** At its full size, unless it is of a kind that not everybody can open, such as an iPhone's HEIC. */
export const uploadFullSizePhoto = (photo: PickedFile) =>
  /^image\/(jpeg|png)$/.test(photo.mediaType ?? '')
    ? upload(photo.uri, photo.name, photo.mediaType)
    : uploadPhoto(photo);
