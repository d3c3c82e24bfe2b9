/*
 * Collects a name, an e-mail address and an access type, and sends an invitation to a home. The
 * screen holds the result: while there is none it shows the form, and once the form hands over the
 * invited member it shows the confirmation instead. Before inviting, the form checks whether the
 * address already has access, and in that case it stays open with an error at the e-mail field.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { type ListedProperty, type PropertyAccess, RequestFailure } from '@/backend';
import { saveQueueOfHome } from '@/features/properties/saveHome';
import { WithHome } from '@/features/properties/WithHome';
import { checkedEmail } from '@/lib/validation';
import { goBack, useRouteParams } from '@/routes';
import { useSendEmail } from '@/state/useSave';
import { useVisit } from '@/state/visit';
import { FocusHighlightTextField, PrimaryButton, Text } from '@/ui';
import { hasAccess, invite } from './access';
import type { AccessType } from './accessTypes';
import {
  AccessTypeChoice,
  HomeSection,
  invitationNotice,
  MemberSection,
  Section,
  SharingPage,
} from './pieces';

/** Invites somebody to a home, and then shows who was invited. */
export function InviteScreen() {
  const { home: uuid } = useRouteParams('property-access-member-new');
  // Null or undefined from `onInvited` keeps the form open, because only a real member switches
  // the page.
  const [invited, setInvited] = useState<PropertyAccess | null>();
  return (
    <WithHome uuid={uuid}>
      {home =>
        invited ? <Invited home={home} member={invited} /> : <InviteForm home={home} onInvited={setInvited} />
      }
    </WithHome>
  );
}

const alreadyMember = 'This person already has access.';

interface InviteFormProps {
  home: ListedProperty;
  onInvited: (member: PropertyAccess | null | undefined) => void;
}

function InviteForm({ home, onInvited }: InviteFormProps) {
  const [firstName, setFirstName] = useState<string>();
  const [lastName, setLastName] = useState<string>();
  const [typedEmail, setTypedEmail] = useState<string>();
  const [emailError, setEmailError] = useState<string>();
  /** The e-mail address of a person who already has access, and was therefore not invited. */
  const [member, setMember] = useState<string>();
  const [shareType, setShareType] = useState<AccessType>('read_only');
  // The second argument names this save by address and home, so it changes as the address is
  // typed. The third is the save queue of this home.
  const { isSaving, save } = useSendEmail(
    'The invitation was not sent.',
    `invitation of ${checkedEmail(typedEmail)} to ${home.id}`,
    saveQueueOfHome(home),
  );
  const visit = useVisit();

  const submit = () => {
    const email = checkedEmail(typedEmail);
    // A valid address also clears the error left by an earlier attempt.
    setEmailError(email ? undefined : 'Please enter a valid email address');
    if (!email) return;
    save(async () => {
      // Don't invite a person who already has access: the invitation would replace that access.
      if (await hasAccess(home, email)) {
        // The access check is awaited, so `visit.current` is read only now. Without a current
        // visit, the refusal is thrown as a failure instead of being put at the field.
        if (!visit.current) throw new RequestFailure('refused', alreadyMember, { reason: alreadyMember });
        // Keeps the checked address, not just a flag. The field compares it with what is typed
        // now, so the error disappears when the address is edited and returns if the same one is
        // typed again.
        setMember(email);
        // Ends the save before `invite` and `onInvited` are reached.
        return false;
      }
      onInvited(await invite(home, { email, firstName, lastName, shareType }));
    }, `The invitation to ${email} was not sent.`);
  };

  // The button is disabled while saving, so a second tap cannot submit again.
  return (
    <SharingPage
      buttons={<PrimaryButton content="ADD" isBusy={isSaving} disabled={isSaving} onPress={submit} />}
    >
      <HomeSection home={home} />
      <Section label="SHARE ACCESS WITH">
        <View style={styles.fields}>
          <FocusHighlightTextField
            label="First Name"
            accessibilityLabel="property-access-member-first-name"
            optional
            onChangeText={setFirstName}
          />
          <FocusHighlightTextField
            label="Last Name"
            accessibilityLabel="property-access-member-last-name"
            optional
            onChangeText={setLastName}
          />
          <FocusHighlightTextField
            label="EMAIL"
            accessibilityLabel="property-access-member-email"
            keyboardType="email-address"
            autoCapitalize="none"
            autoCorrect={false}
            error={member && member === checkedEmail(typedEmail) ? alreadyMember : emailError}
            onChangeText={setTypedEmail}
          />
        </View>
      </Section>
      <AccessTypeChoice value={shareType} onChange={setShareType} />
    </SharingPage>
  );
}

/**
 * Every share type other than `full_access` gets the read-only label. An empty first name also
 * falls back to "This person", since `||` is used and not `??`.
 */
const Invited = ({ home, member }: { home: ListedProperty; member: PropertyAccess }) => (
  <SharingPage buttons={<PrimaryButton content="DONE" onPress={goBack} />}>
    <HomeSection home={home} />
    <MemberSection
      label={member.shareType === 'full_access' ? 'FULL ACCESS SHARED WITH' : 'READ-ONLY ACCESS SHARED WITH'}
      member={member}
    />
    <Text size={17}>{invitationNotice(member.recipientFirstName || 'This person')}</Text>
  </SharingPage>
);

// Cancels the page's padding: the coloured panels of these fields reach from edge to edge.
const styles = StyleSheet.create({ fields: { marginHorizontal: -15, marginTop: 5 } });
