interface Content {
  category?: string | null;
  /** Set once the user has shared the file with other owners of the same product. */
  shareStatus?: string | null;
}

const filesOf = <T extends Content>(contents: readonly T[] | null | undefined, categories: string[]) =>
  categories.flatMap(category => (contents ?? []).filter(content => content.category === category));

/**
 * The files of these categories, in the order of the categories. Omits files that the user has shared with
 * other owners of the same product.
 */
export const unsharedFiles = <T extends Content>(
  contents: readonly T[] | null | undefined,
  ...categories: string[]
) => filesOf(contents, categories).filter(({ shareStatus }) => shareStatus == null);

/** The files of these categories that were shared with other owners of the product. */
export const filesSharedWithProductOwners = <T extends Content>(
  contents: readonly T[] | null | undefined,
  ...categories: string[]
) => filesOf(contents, categories).filter(({ shareStatus }) => shareStatus != null);

export const preferSvgMedia = <T extends { mediaType?: string | null }>(media: readonly T[]) =>
  media.find(({ mediaType }) => mediaType?.includes('svg')) ?? media[0];
