import { Directory, File, Paths } from 'expo-file-system';
import { shareAsync } from 'expo-sharing';
import { Platform, Share } from 'react-native';
import { NativeShare } from '@/device/native/share';

export interface SharedFile {
  uri: string;
  name: string;
  mediaType: string;
}
export interface Shared {
  message: string;
  title: string;
  link?: string;
  /** Shared instead of the link. */
  file?: SharedFile;
}

/** Downloads a link's content to a temporary file, which the next download deletes. */
export async function downloadToShare(link: string, name: string, mediaType: string): Promise<SharedFile> {
  const directory = new Directory(Paths.cache, 'shared');
  if (directory.exists) directory.delete();
  directory.create();
  const file = await File.downloadFileAsync(link, new File(directory, name));
  return { uri: file.uri, name, mediaType };
}

/** Resolves when the sheet has closed, whether or not something was shared. */
export async function openShareSheet({ message, title, link, file }: Shared): Promise<void> {
  const isAndroid = Platform.OS === 'android';
  if (file && isAndroid && NativeShare) {
    // On Android, only `NativeShare` can share a file together with text. `Share` cannot share files there,
    // and `shareAsync` cannot share text.
    const { uri: url, mediaType: type } = file;
    await NativeShare.open({ message, title, subject: title, url, type, failOnCancel: false });
  } else if (file && isAndroid) {
    await shareAsync(file.uri, { mimeType: file.mediaType, dialogTitle: title });
  } else {
    const text = isAndroid && link ? `${message}\n${link}` : message;
    const url = file?.uri ?? (link || undefined);
    await Share.share({ message: text, title, url } as Parameters<typeof Share.share>[0], { subject: title });
  }
}
