interface Content {
  category?: string | null;
  /** Set once the user offered the file to other owners of such an item. */
  shareStatus?: string | null;
}

const filesOf = <T extends Content>(contents: readonly T[] | null | undefined, categories: string[]) =>
  categories.flatMap(category => (contents ?? []).filter(content => content.category === category));

/** The holder's own files, category by category, without those offered to other owners. */
export const unsharedFiles = <T extends Content>(
  contents: readonly T[] | null | undefined,
  ...categories: string[]
) => filesOf(contents, categories).filter(({ shareStatus }) => shareStatus == null);

/** Those that were offered to other owners. */
export const filesSharedWithOwners = <T extends Content>(
  contents: readonly T[] | null | undefined,
  ...categories: string[]
) => filesOf(contents, categories).filter(({ shareStatus }) => shareStatus != null);

export const preferSvgMedia = <T extends { mediaType?: string | null }>(media: readonly T[]) =>
  media.find(({ mediaType }) => mediaType?.includes('svg')) ?? media[0];
