/** The lists of all photos, receipts, documents, notes or items in a home. */
import type { Enum } from '@/backend';

export interface ItemOrFileList {
  header: string;
  addLabel: string;
  /** The categories of the files to list, in display order. Empty for the list of items. */
  categories: Enum<'ContentCategory'>[];
}

export const contentLists = new Map<string, ItemOrFileList>([
  [
    'photos-videos',
    { header: 'MY PHOTOS & VIDEOS', addLabel: 'Add Photo/Video', categories: ['image', 'video'] },
  ],
  ['receipts', { header: 'MY RECEIPTS', addLabel: 'Add Receipt', categories: ['receipt'] }],
  ['documents', { header: 'MY DOCUMENTS', addLabel: 'Add Document', categories: ['document'] }],
  ['notes', { header: 'MY NOTES', addLabel: 'Add Note', categories: ['note'] }],
  ['items', { header: 'MY ITEMS', addLabel: 'Add Item', categories: [] }],
]);
