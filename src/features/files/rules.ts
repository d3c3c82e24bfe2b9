interface Content {
  category?: string | null;
  /** Set once the user offered the file to other owners of such an item. */
  shareStatus?: string | null;
  /** What the file comes from: "Asset", "Model" or "Tag". */
  level?: string | null;
}

export const filterContentItems = <T extends Content>(
  category: string,
  contents: readonly T[] | null | undefined,
  { shared, level }: { shared: boolean; level?: string },
) =>
  (contents ?? []).filter(
    content =>
      content.category === category &&
      (content.shareStatus != null) === shared &&
      (level === undefined || content.level === level),
  );

/** The holder's own files, without those offered to other owners. */
export const ownContentOfCategory = <T extends Content>(
  category: string,
  contents: readonly T[] | null | undefined,
) => filterContentItems(category, contents, { shared: false });

export const preferSvgMedia = <T extends { mediaType?: string | null }>(media: readonly T[]) =>
  media.find(({ mediaType }) => mediaType?.includes('svg')) ?? media[0];
