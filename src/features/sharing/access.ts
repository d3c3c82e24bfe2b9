/** Changes of who may use a home. Each is sent once: an invitation is a mail, and a revoke can't be repeated. */
import { type ListedProperty, type PropertyAccess, runMutation } from '@/backend';
import { dispatch, readSub } from '@/store';
import type { MemberShare } from './shareTypes';

interface Invitation {
  email: string;
  firstName?: string | null;
  lastName?: string | null;
  shareType: MemberShare;
}

/** Inviting an address once more sends its mail again. */
export async function invite(home: ListedProperty, invitation: Invitation) {
  const variables = { ...invitation, propertyId: home.uuid };
  const { propertyAccess_create } = await runMutation('mutation/property-access-create', variables);
  keep(propertyAccess_create?.property);
  return propertyAccess_create?.propertyAccess;
}

export async function changeShare(member: PropertyAccess, shareType: MemberShare): Promise<void> {
  const variables = { propertyAccessId: member.uuid, shareType };
  const { propertyAccess_edit } = await runMutation('mutation/property-access-edit', variables);
  keep(propertyAccess_edit?.property);
}

/** Who gives up their own access loses the home, as if it were deleted. */
export async function revoke(member: PropertyAccess): Promise<void> {
  const variables = { propertyAccessId: member.uuid };
  const { propertyAccess_revoke } = await runMutation('mutation/property-access-revoke', variables);
  const home = propertyAccess_revoke?.property;
  const isOwn = member.recipientEmail?.toLowerCase() === readSub('me')?.email?.toLowerCase();
  if (home && (isOwn || !home.propertyRightRole))
    dispatch(['handle-delete-property', { deletedPropertyData: home }]);
  else keep(home);
}

function keep(home: ListedProperty | undefined): void {
  if (!home) throw new Error('The answer lacks the shared property.');
  dispatch(['handle-create-update-property', { propertyData: home, isUpdate: true }]);
}
