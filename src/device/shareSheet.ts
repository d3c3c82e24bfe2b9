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
  /** Takes the link's place. */
  file?: SharedFile;
}

/** Puts the link's content into a temporary file, which lasts until the next one. */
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
    // React Native's own sheet passes no files on Android, Expo's no text.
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
