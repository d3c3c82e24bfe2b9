/** The sections in which the user's own files appear, on the screens of a home, a group and an item. */
export const fileSections = [
  {
    key: 'photos-videos',
    title: 'PHOTOS & VIDEOS',
    thing: 'Photo or Video',
    // "nameplate" is the photo of a product's label. An item's screen shows its files in the order of these
    // categories.
    categories: ['image', 'nameplate', 'video'],
  },
  { key: 'documents', title: 'DOCUMENTS', thing: 'Document', categories: ['document'] },
  { key: 'receipts', title: 'RECEIPTS', thing: 'Receipt', categories: ['receipt'] },
  { key: 'notes', title: 'NOTES', thing: 'Note', categories: ['note'] },
] as const;

export type FileSection = (typeof fileSections)[number];
export type FileSectionKey = FileSection['key'];

export const filesOfSection = <T extends { category?: string | null }>(
  { categories }: FileSection,
  files: readonly T[] | null | undefined,
): T[] => (files ?? []).filter(({ category }) => categories.some(one => one === category));
