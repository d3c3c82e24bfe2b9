import type { ListedProperty } from '@/backend';

type SharedProperty = Pick<ListedProperty, 'propertyRightRole'> & {
  propertyTransferRequest?: object | null;
  propertyAccess?: readonly { status?: string | null }[] | null;
};

/** Whether others use the home too. The owner is one of those with access. */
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

/** What goes with these homes, and for whom else, if there is anybody. */
export function withSharedHomeWarning(text: string, homes: readonly SharedProperty[]): string {
  const concernsOthers = homes.some(
    home => home.propertyRightRole === 'owner' && (homeShareStatus(home) || home.propertyTransferRequest),
  );
  return concernsOthers ? `${text.trimEnd()} ${othersLoseIt}` : text;
}
