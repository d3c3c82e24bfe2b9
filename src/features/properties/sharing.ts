import type { ListedProperty } from '@/backend';

type SharedProperty = Pick<ListedProperty, 'propertyRightRole'> & {
  propertyTransferRequest?: object | null;
  propertyAccess?: readonly { status?: string | null }[] | null;
};

/**
 * Whether the home is shared, or an invitation to it is pending. `propertyAccess` includes the owner, so a
 * home with one entry is not shared.
 *
 * If the user may only read the home, this also returns 'pending', although no invitation is pending. The
 * list of homes then shows another icon than for a home with full access.
 */
export function homeShareStatus({
  propertyRightRole,
  propertyAccess,
}: SharedProperty): 'pending' | 'shared' | undefined {
  switch (propertyRightRole) {
    case 'owner': {
      const access = propertyAccess ?? [];
      if (access.length < 2) return undefined;
      return access.some(({ status }) => status === 'pending') ? 'pending' : 'shared';
    }
    case 'full_access':
      return 'shared';
    case 'read_only':
      return 'pending';
    default:
      return undefined;
  }
}

const othersLoseIt =
  'Others who share your property, or are about to take it over, will lose it too. To leave it to one of them, transfer it first and wait until they accept.';

/**
 * Adds a warning to `text` if other people would lose one of these homes, too. The text is shown before the
 * user deletes the homes.
 */
export function withSharedHomeWarning(text: string, homes: readonly SharedProperty[]): string {
  const concernsOthers = homes.some(
    home => home.propertyRightRole === 'owner' && (homeShareStatus(home) || home.propertyTransferRequest),
  );
  return concernsOthers ? `${text.trimEnd()} ${othersLoseIt}` : text;
}
