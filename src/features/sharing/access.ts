/** Changes of who may use a home. None is sent again by itself: each invitation is a mail. */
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

/** Whether an invitation to this address was accepted, as the backend has it now. */
export async function hasAccess(home: ListedProperty, email: string): Promise<boolean> {
  const { propertyAccess } = await fetchLatestHome(home);
  return propertyAccess.some(
    ({ recipientEmail, status }) =>
      status === 'accepted' && recipientEmail?.toLowerCase() === email.toLowerCase(),
  );
}

/** Inviting an address once more sends its mail again. */
export async function invite(home: ListedProperty, invitation: Invitation) {
  const variables = { ...trimmed(invitation), propertyId: home.uuid };
  const { propertyAccess_create } = await runMutation('mutation/property-access-create', variables);
  reportHomeChange(propertyAccess_create?.property);
  return propertyAccess_create?.propertyAccess;
}

/** The mail goes out once more, and the member's access stays what it is by now. */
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

/** Who gives up their own access loses the home, as if it were deleted. */
export async function revoke(home: ListedProperty, member: PropertyAccess): Promise<void> {
  const variables = { propertyAccessId: member.uuid };
  const answer = await ignoreNotFound(runMutation('mutation/property-access-revoke', variables), () =>
    isRevoked(home, member),
  );
  // Perhaps the home has gone with it.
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
