/**
 * Checks a group's name and words the warnings about deleting it. `nameError` treats a name of
 * only spaces as missing, and returns undefined when the name is fine.
 */
export const nameError = (name: string) => (name.trim() ? undefined : 'Group Name is required.');

export const groupContentWarning = 'Any items or content within the group will also be deleted.';

interface HoldingGroup {
  assets: readonly { tagName?: string | null }[];
  contents?: readonly unknown[] | null;
}

/** The last warning before a group is deleted. */
export function groupDeletionWarning({ assets, contents }: HoldingGroup): string {
  const [first, second] = assets.map(({ tagName }) => tagName);
  const named = (first ? `"${first}", ` : '') + (second ? `"${second}", and ` : '');
  // Assets without a tag name stay in this count. With assets tagged A, B and C and two contents
  // it is 3 + 2 - 2 = 3, giving "A", "B", and 3 other items and files.
  const others = assets.length + (contents?.length ?? 0) - [first, second].filter(Boolean).length;
  return `This will delete ${named}${others} other ${others === 1 ? 'item or file' : 'items and files'}.`;
}
