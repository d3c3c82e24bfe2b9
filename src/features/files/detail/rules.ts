/** What a file's screen shows, and what its edit form accepts. */
import type { AnyFile } from '@/backend';
import { trimmed, truncateText } from '@/lib/text';
import {
  dataUriOf,
  decodeUriAfterComma,
  ensureHttpsPrefix,
  formattedNoteText,
  stripTextBeforeUrl,
} from '@/lib/uri';

const PHOTO = 'PHOTO/VIDEO DETAILS';
/** Screen titles, by the section that the file was opened from or by the file's category. */
const headers = new Map<string | null | undefined, string>([
  ['photos-videos', PHOTO],
  ['image', PHOTO],
  ['video', PHOTO],
  ['nameplate', PHOTO],
  ['receipts', 'RECEIPT DETAILS'],
  ['receipt', 'RECEIPT DETAILS'],
  ['documents', 'DOCUMENT DETAILS'],
  ['document', 'DOCUMENT DETAILS'],
  ['link', 'LINK DETAILS'],
  ['product', 'LINK DETAILS'],
  ['notes', 'NOTE DETAILS'],
  ['note', 'NOTE DETAILS'],
]);
export const headerOf = (section: string | undefined, file: AnyFile) =>
  headers.get(section) ?? headers.get(file.category);

/** Some videos were stored with a general media type ("application/…"). They can be played like any other. */
export const effectiveMediaType = ({ category, mediaType }: AnyFile) =>
  category === 'video' && mediaType?.startsWith('application') ? 'video' : mediaType;

export const isOfType = (file: AnyFile, ...types: string[]) =>
  types.some(type => effectiveMediaType(file)?.startsWith(type));

export function previewOf(file: AnyFile): 'pdf' | 'image' | 'video' | 'link' | undefined {
  if (isOfType(file, 'application')) return 'pdf';
  if (file.category === 'nameplate') return 'image';
  if (file.category === 'video') return file.shareStatus ? 'link' : 'video';
  if (isOfType(file, 'image')) return 'image';
  if (isOfType(file, 'video')) return 'video';
  return isOfType(file, 'text/html') ? 'link' : undefined;
}

export const shortTitle = (title: string | null | undefined) => truncateText(title ?? '', 30, '...');

const isNote = (file: AnyFile) => file.category === 'note';

export const noteOrDescriptionOf = (file: AnyFile) =>
  isNote(file) ? formattedNoteText(file.link) : (file.description ?? '');

/** The texts in the edit form of a file. For a note, `link` holds its body. */
export type Draft = Record<'title' | 'description' | 'link', string>;

export const draftOf = (file: AnyFile): Draft => ({
  title: file.title ?? '',
  description: file.description ?? '',
  link: (isNote(file) ? decodeUriAfterComma(file.link) : file.link) ?? '',
});

export function errorsOf(file: AnyFile, draft: Draft): Partial<Draft> {
  const { title, link } = trimmed(draft);
  if (!isNote(file)) return link ? {} : { link: 'This field is required.' };
  return { ...(!title && { title: 'Title is required.' }), ...(!link && { link: 'Body is required.' }) };
}

/** Converts the form's texts to the backend's format. Texts that were not edited are sent back unchanged. */
export function fileInput(file: AnyFile, draft: Draft) {
  const before = draftOf(file);
  const typed = (field: 'title' | 'description') =>
    draft[field] === before[field] ? file[field] : draft[field].trim();
  const typedLink = isNote(file)
    ? dataUriOf(draft.link)
    : ensureHttpsPrefix(stripTextBeforeUrl(draft.link.trim()));
  return {
    title: typed('title'),
    description: typed('description'),
    link: (draft.link === before.link && file.link) || typedLink,
  };
}
