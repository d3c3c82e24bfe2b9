import { refusedFile, upload, uploadMediaType } from '@/backend';
import { type PickedFile, resizeImageForUpload } from '@/device/pictures';

/** A photo goes in a limited size, anything else as it is. Gives the link, or nothing when that failed. */
export async function uploadFile({ uri, name, type }: PickedFile): Promise<string | undefined> {
  // It would be stored, but nobody could play it.
  if (type === 'video' && uploadMediaType(name, uri) === 'unknown')
    throw refusedFile('Videos must be MP4, MOV or WebM files.');
  const resized = type === 'image' ? await resizeImageForUpload(uri) : uri;
  // The name tells the kind. A photo that could not be read is still what it was.
  if (resized === uri) return upload(uri, name);
  const ending = resized.endsWith('.png') ? 'png' : 'jpg';
  return upload(resized, `${name?.replace(/\.[^.]*$/, '') ?? 'photo'}.${ending}`);
}
