/*
 * Shows one member of a home's access list and picks a view by who that member is. The route gives
 * a home and a member id; the member is looked up in the home, and then Access chooses an editable
 * form for a guest, a page about the user's own ownership, or a plain card for another owner. The
 * form sends its changes through the functions in access.ts, which report the new home data to the
 * store. Confirmation dialogs and notices go through the store as well.
 */
import { StyleSheet } from 'react-native';
import type { ListedProperty, PropertyAccess } from '@/backend';
import { TransferButton } from '@/features/properties/ButtonWithIcon';
import { propertyDisplayName } from '@/features/properties/names';
import { saveQueueOfHome, useHomeSave } from '@/features/properties/saveHome';
import { WithHome } from '@/features/properties/WithHome';
import type { Id } from '@/lib/ids';
import { goBack, replaceCurrentRoute, useCloseScreen, useCloseWhenDeleted, useRouteParams } from '@/routes';
import { useRecordForm } from '@/state/useRecordForm';
import { useSendEmail } from '@/state/useSave';
import { dispatch } from '@/store';
import { NotLoaded, PrimaryButton, SecondaryButton, Text } from '@/ui';
import { changeAccessType, inviteAgain, revoke } from './access';
import { memberAccessTypeOf, memberName } from './accessTypes';
import { AccessTypeChoice, HomeSection, MemberSection, Section, SharingPage } from './pieces';

/**
 * Shows one person's access to a home, to change or revoke it. The screen closes when the access is revoked.
 */
export function MemberScreen() {
  const { home: uuid, member } = useRouteParams('property-access-member');
  return <WithHome uuid={uuid}>{home => <Access home={home} id={member} />}</WithHome>;
}

/**
 * The order of the checks matters. A member that can't be found ends in NotLoaded, whose retry
 * loads the properties again. Then anyone who isn't an owner gets the form, and only for an
 * owner's entry does the user's own role in the home decide between OwnedByYou and the plain card.
 */
function Access({ home, id }: { home: ListedProperty; id: Id }) {
  const member = useCloseWhenDeleted(home.propertyAccess?.find(access => access.id === id));
  if (!member) return <NotLoaded what="member" onRetry={() => dispatch(['get-properties'])} />;
  if (member.shareType !== 'owner') return <Member home={home} member={member} />;
  if (home.propertyRightRole === 'owner') return <OwnedByYou home={home} />;
  return (
    <SharingPage buttons={<PrimaryButton content="DONE" onPress={goBack} />}>
      <HomeSection home={home} />
      <MemberSection label="OWNED BY" member={member} />
    </SharingPage>
  );
}

function Member({ home, member }: { home: ListedProperty; member: PropertyAccess }) {
  const notChanged = 'The access was not changed.';
  // The form starts from the narrowed access type, so a share type other than full_access is shown
  // as read_only. Saving and resending are given the same queue of this home.
  const { formValues, edit, isSaving, submit } = useRecordForm(
    `access-${member.id}`,
    { shareType: memberAccessTypeOf(member) },
    notChanged,
    saveQueueOfHome(home),
  );
  const revoking = useHomeSave(home, notChanged);
  const resending = useSendEmail(
    'The invitation was not sent.',
    `invitation ${member.id}`,
    saveQueueOfHome(home),
  );
  // Saving and revoking block each other and the resend button. Resending is left out, so while an
  // invitation goes out only its own button is disabled.
  const isBusy = isSaving || revoking.isSaving;
  const closeScreen = useCloseScreen();
  const homeName = propertyDisplayName(home).toUpperCase();
  const email = member.recipientEmail ?? '';
  const notChangedOf = `${memberName(member) || email}'s access was not changed.`;

  // The form calls closeScreen as its follow-up step, and the third argument is the message that
  // names the member.
  const done = () =>
    submit(
      async ({ shareType }) => {
        if (shareType) await changeAccessType(home, member, shareType);
      },
      closeScreen,
      notChangedOf,
    );
  const confirmRevoke = () =>
    showConfirmDialog(
      `Are you sure you want to revoke access for ${email}?\nThey will no longer have access to ${homeName}.`,
      'REVOKE',
      () => revoking.save(() => revoke(home, member), notChangedOf),
    );
  // The request is made in the dialog's handler, so opening the dialog sends nothing.
  const confirmResend = () =>
    showConfirmDialog(
      `Are you sure you want to resend the share for ${homeName} to ${email} ?`,
      'RESEND',
      () =>
        resending.save(async () => {
          // Must be awaited before the notice: if the invitation fails, the error leaves this
          // function and the user isn't told that it was resent.
          await inviteAgain(home, member);
          dispatch(['modal', `${homeName} invitation resent to ${email} .`]);
        }),
    );

  return (
    <SharingPage
      buttons={
        <>
          <SecondaryButton
            isWhite
            content="REVOKE ACCESS"
            accessibilityLabel="property-access-member-revoke"
            disabled={isBusy}
            onPress={confirmRevoke}
          />
          {member.status === 'pending' && (
            <SecondaryButton
              isWhite
              content="RESEND INVITATION"
              accessibilityLabel="property-access-member-resend"
              isBusy={resending.isSaving}
              disabled={isBusy || resending.isSaving}
              onPress={confirmResend}
            />
          )}
          <PrimaryButton content="SAVE" isBusy={isBusy} disabled={isBusy} onPress={done} />
        </>
      }
    >
      <HomeSection home={home} />
      <MemberSection label="SHARED ACCESS WITH" member={member} />
      <AccessTypeChoice value={formValues.shareType} onChange={shareType => edit({ shareType })} />
    </SharingPage>
  );
}

const showConfirmDialog = (message: string, title: string, handler: () => void) =>
  dispatch(['modal', { message, action: { title, handler } }]);

/**
 * Replaces the current route when adding a member, so this screen isn't left beneath the new one.
 * The transfer button is left out while the home has a transfer request.
 */
const OwnedByYou = ({ home }: { home: ListedProperty }) => (
  <SharingPage
    buttons={
      <>
        <SecondaryButton
          isWhite
          content="ADD SHARED ACCESS MEMBER"
          accessibilityLabel="property-access-member-add-member"
          onPress={() => replaceCurrentRoute('property-access-member-new', { home: home.uuid })}
        />
        {!home.propertyTransferRequest && <TransferButton home={home.uuid} />}
        <PrimaryButton content="DONE" onPress={goBack} />
      </>
    }
  >
    <HomeSection home={home} />
    <Section label="OWNED BY YOU">
      <Text size={17} style={styles.explanation}>
        You are the primary account holder for this property. You can share it with others, or transfer it to
        a new owner.
      </Text>
    </Section>
  </SharingPage>
);

const styles = StyleSheet.create({ explanation: { marginTop: 15 } });
