/*
 * Fetches a file into a blob behind an object URL, reads that blob again when sharing, and offers
 * it to the browser's share dialog, with the clipboard as the fallback.
 */
import { setStringAsync } from 'expo-clipboard';
import type { Shared, SharedFile } from './shareSheet';

const blobAt = async (uri: string) => {
  const answer = await fetch(uri);
  if (!answer.ok) throw new Error(`The file to share cannot be read: ${answer.status}`);
  return answer.blob();
};

export async function downloadToShare(link: string, name: string, mediaType: string): Promise<SharedFile> {
  return { uri: URL.createObjectURL(await blobAt(link)), name, mediaType };
}

/** If the browser cannot share this content, the text and the link are copied to the clipboard instead. */
export async function openShareSheet({ message: text, title, link, file }: Shared): Promise<void> {
  const url = link || undefined;
  const files = file && [new File([await blobAt(file.uri)], file.name, { type: file.mediaType })];
  const data: ShareData = files ? { title, text, files } : { title, text, url };
  try {
    // The `await` keeps a rejected share inside this `try`, so a failure other than a cancelled
    // share continues to the clipboard below.
    if (navigator.canShare?.(data)) return await navigator.share(data);
  } catch (error) {
    // The share was cancelled, so nothing is copied.
    if ((error as DOMException).name === 'AbortError') return;
  }
  await setStringAsync([text, url].filter(Boolean).join('\n'));
  window.alert('Copied. Paste it where you want to share it.');
}
