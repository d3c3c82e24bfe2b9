/** The texts and rules of the form that adds photos, receipts, documents or notes. */
import type { PickedFile } from '@/device/pictures';
import { today } from '@/lib/dates';
import type { NewContent } from './createFiles';

interface FileFormSettings {
  header: string;
  /** The text in the empty box for the file. Absent for notes, which have no file. */
  hint?: string;
  /** What the form offers besides taking a photo and opening the gallery. */
  extra?: 'video' | 'pdf';
  /** If absent, the category is "image" or "video", depending on the file. */
  category?: NewContent['category'];
}

const photosVideos: FileFormSettings = { header: 'ADD PHOTO/VIDEO', hint: 'Add Photo/Video', extra: 'video' };
const categories = new Map<string | undefined, FileFormSettings>([
  ['photos', { header: 'ADD PHOTO', hint: 'Add Photo' }],
  ['receipts', { header: 'ADD RECEIPT', hint: 'Add Receipt', extra: 'pdf', category: 'receipt' }],
  ['documents', { header: 'ADD DOCUMENT', hint: 'Add Document', extra: 'pdf', category: 'document' }],
  ['notes', { header: 'ADD NOTE', category: 'note' }],
]);

export const fileFormSettings = (key: string | undefined) => categories.get(key) ?? photosVideos;

export function defaultTitle({ category }: FileFormSettings, now?: number): string {
  if (category === 'document') return 'document';
  const { month, day, year } = today(now);
  return [month, day, year].map(part => String(part).padStart(2, '0')).join('-');
}

interface Fields {
  files: readonly PickedFile[];
  title?: string;
  body: string;
}
export type FieldErrors = Partial<Record<keyof Fields, string>>;

export function missingFieldErrors(
  { category }: FileFormSettings,
  { files, title, body }: Fields,
): FieldErrors {
  if (category !== 'note') return files.length > 0 ? {} : { files: 'A File is required.' };
  return {
    ...(!title?.trim() && { title: 'Title is required.' }),
    ...(!body.trim() && { body: 'Body is required.' }),
  };
}
