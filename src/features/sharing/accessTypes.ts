import type { PropertyAccess } from '@/backend';
import { fullName } from '@/lib/text';
import { colors } from '@/ui/theme';

/** The types of access that a member can be given. A home gets another owner only by a transfer. */
export type AccessType = 'full_access' | 'read_only';

export const memberAccessTypeOf = ({ shareType }: PropertyAccess): AccessType =>
  shareType === 'full_access' ? 'full_access' : 'read_only';

export const accessTypeNames: Record<AccessType, string> = {
  full_access: 'Full access',
  read_only: 'Read-only access',
};

/**
 * The badge for each type of access in the list of members. The backend may add new types, which have no
 * badge.
 */
export const accessBadges: Partial<Record<string, { label: string; color: string }>> = {
  owner: { label: 'PRIMARY ACCOUNT HOLDER', color: '#51B8FD' },
  full_access: { label: 'FULL ACCESS MEMBER', color: colors.good },
  read_only: { label: 'READ-ONLY ACCESS MEMBER', color: colors.attention },
};

export const memberName = ({ recipientFirstName, recipientLastName }: PropertyAccess) =>
  fullName({ firstName: recipientFirstName, lastName: recipientLastName });
