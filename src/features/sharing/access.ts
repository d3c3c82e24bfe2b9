/**
 * Changes who has access to a home. Failed requests are not retried automatically, as every invitation sends
 * an e-mail.
 */
import { type ListedProperty, type PropertyAccess, runMutation } from '@/backend';
import { explainIfDeleted } from '@/features/properties/explainIfDeleted';
import type { HomeFields } from '@/features/properties/lists';
import { fetchLatestHome, lookUpHome } from '@/features/properties/saveHome';
import { trimmed } from '@/lib/text';
import { ignoreNotFound } from '@/state/deletions';
import { dispatch, readSub } from '@/store';
import { type AccessType, memberAccessTypeOf, memberName } from './accessTypes';

interface Invitation {
  email: string;
  firstName?: string | null;
  lastName?: string | null;
  shareType: AccessType;
}

/**
 * Whether the person with this e-mail address has accepted an invitation, according to the backend's latest
 * data.
 */
export async function hasAccess(home: ListedProperty, email: string): Promise<boolean> {
  const { propertyAccess } = await fetchLatestHome(home);
  return propertyAccess.some(
    ({ recipientEmail, status }) =>
      status === 'accepted' && recipientEmail?.toLowerCase() === email.toLowerCase(),
  );
}

/** Inviting an address that was already invited sends the e-mail again. */
export async function invite(home: ListedProperty, invitation: Invitation) {
  const variables = { ...trimmed(invitation), propertyId: home.uuid };
  const { propertyAccess_create } = await runMutation('mutation/property-access-create', variables);
  reportHomeChange(propertyAccess_create?.property);
  return propertyAccess_create?.propertyAccess;
}

/**
 * Sends the invitation e-mail again. The member keeps their current type of access, even if `shown` is out of
 * date.
 */
export async function inviteAgain(home: ListedProperty, shown: PropertyAccess): Promise<void> {
  const { propertyAccess } = await fetchLatestHome(home);
  const member = propertyAccess.find(({ id }) => id === shown.id) ?? shown;
  const { recipientEmail, recipientFirstName: firstName, recipientLastName: lastName } = member;
  await invite(home, {
    email: recipientEmail ?? '',
    firstName,
    lastName,
    shareType: memberAccessTypeOf(member),
  });
}

export async function changeAccessType(home: ListedProperty, member: PropertyAccess, shareType: AccessType) {
  const variables = { propertyAccessId: member.uuid, shareType };
  const { propertyAccess_edit } = await explainIfDeleted(
    {
      name: `${memberName(member) || member.recipientEmail}'s access`,
      isDeleted: () => isRevoked(home, member),
      onDeleted: () => reportHomeChange(withoutMember(home, member)),
    },
    home,
    runMutation('mutation/property-access-edit', variables),
  );
  reportHomeChange(propertyAccess_edit?.property);
}

const isRevoked = async (home: ListedProperty, member: PropertyAccess) =>
  !(await lookUpHome(home.id))?.propertyAccess.some(({ id }) => id === member.id);

const withoutMember = ({ id, propertyAccess }: ListedProperty, member: PropertyAccess) => ({
  id,
  propertyAccess: propertyAccess.filter(access => access.id !== member.id),
});

/** Revokes a member's access. If users revoke their own access, they lose the home, as if it were deleted. */
export async function revoke(home: ListedProperty, member: PropertyAccess): Promise<void> {
  const variables = { propertyAccessId: member.uuid };
  const answer = await ignoreNotFound(runMutation('mutation/property-access-revoke', variables), () =>
    isRevoked(home, member),
  );
  // `answer` is undefined if somebody else has already revoked the access. They may also have deleted the
  // home, or revoked the user's own access to it. So reload all data.
  if (!answer) dispatch(['doubt-what-is-loaded']);
  const changed = answer?.propertyAccess_revoke?.property;
  const isOwn = member.recipientEmail?.toLowerCase() === readSub('me')?.email?.toLowerCase();
  if (isOwn || (changed && !changed.propertyRightRole))
    dispatch(['handle-delete-property', { deletedPropertyData: home }]);
  else reportHomeChange(changed ?? withoutMember(home, member));
}

function reportHomeChange(home: HomeFields | undefined): void {
  if (!home) throw new Error('The answer lacks the shared property.');
  dispatch(['handle-create-update-property', { propertyData: home, isUpdate: true }]);
}
