/** Changes of who may use a home. None is sent again by itself: each invitation is a mail. */
import { type ListedProperty, type PropertyAccess, runMutation } from '@/backend';
import { reloadIfUnanswered } from '@/state/reloadIfUnanswered';
import { unlessGone } from '@/state/unlessGone';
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
  // Should it have gone out unanswered, the owner must find it with the home, to take it back.
  const { propertyAccess_create } = await runMutation('mutation/property-access-create', variables).catch(
    reloadIfUnanswered(['get-properties']),
  );
  keep(propertyAccess_create?.property);
  return propertyAccess_create?.propertyAccess;
}

export async function changeShare(member: PropertyAccess, shareType: MemberShare): Promise<void> {
  const variables = { propertyAccessId: member.uuid, shareType };
  const { propertyAccess_edit } = await runMutation('mutation/property-access-edit', variables);
  keep(propertyAccess_edit?.property);
}

/** Who gives up their own access loses the home, as if it were deleted. */
export async function revoke(home: ListedProperty, member: PropertyAccess): Promise<void> {
  const variables = { propertyAccessId: member.uuid };
  const answer = await unlessGone(runMutation('mutation/property-access-revoke', variables));
  const changed = answer?.propertyAccess_revoke?.property ?? {
    ...home,
    propertyAccess: home.propertyAccess.filter(({ id }) => id !== member.id),
  };
  const isOwn = member.recipientEmail?.toLowerCase() === readSub('me')?.email?.toLowerCase();
  if (isOwn || !changed.propertyRightRole)
    dispatch(['handle-delete-property', { deletedPropertyData: home }]);
  else keep(changed);
}

function keep(home: ListedProperty | undefined): void {
  if (!home) throw new Error('The answer lacks the shared property.');
  dispatch(['handle-create-update-property', { propertyData: home, isUpdate: true }]);
}
