import type { ListedProperty } from '@/backend';

type SharedProperty = Pick<ListedProperty, 'propertyRightRole'> & {
  propertyAccess?: readonly { status?: string | null }[] | null;
};

/** Whether others use the home too. The owner is one of those with access. */
export function shareStatus({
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
