import type { ListedProperty } from '@/backend';

type SharedProperty = Pick<ListedProperty, 'propertyRightRole'> & {
  propertyTransferRequest?: object | null;
  propertyAccess?: readonly { status?: string | null }[] | null;
};

/**
 * Whether the home is shared, or an invitation to it is pending. `propertyAccess` includes the owner, so a
 * home with one entry is not shared.
 *
 * Read-only access also returns 'pending', although no invitation is pending. This gives the home another
 * icon in the list of homes than full access.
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
 * `text` is shown before these homes are deleted. Adds a warning if other people would lose one of them, too.
 */
export function withSharedHomeWarning(text: string, homes: readonly SharedProperty[]): string {
  const concernsOthers = homes.some(
    home => home.propertyRightRole === 'owner' && (homeShareStatus(home) || home.propertyTransferRequest),
  );
  return concernsOthers ? `${text.trimEnd()} ${othersLoseIt}` : text;
}
