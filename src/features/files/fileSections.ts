/** How the user's own files are grouped, on the home, in each group and with an item. */
export const fileSections = [
  {
    key: 'photos-videos',
    title: 'PHOTOS & VIDEOS',
    thing: 'Photo or Video',
    // The photo of a product's label counts as one. An item shows them in this order.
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
