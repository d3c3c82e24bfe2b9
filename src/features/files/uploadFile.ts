import { upload } from '@/backend';
import { type PickedFile, resizeImageForUpload } from '@/device/pictures';

/** A photo goes as a JPEG of limited size, anything else as it is. Gives the link, or nothing when that failed. */
export async function uploadFile({ uri, name, type }: PickedFile): Promise<string | undefined> {
  const resized = type === 'image' ? await resizeImageForUpload(uri) : uri;
  // The name tells the kind. A photo that could not be read is still what it was.
  return upload(resized, resized === uri ? name : `${name?.replace(/\.[^.]*$/, '') ?? 'photo'}.jpg`);
}
