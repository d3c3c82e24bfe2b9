/*
 * Lets the user hand a home to somebody else, and afterwards shows that the transfer is under way.
 * TransferScreen chooses between the form and the confirmation, based on a recipient kept in its
 * state or a request stored with the home. The form keeps the raw text, checks it on submit with
 * checkRecipient, sends it with requestTransfer and then passes the recipient up through onSent.
 * That state change swaps the form for the confirmation without a change of route.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ListedProperty } from '@/backend';
import { addressLines } from '@/features/properties/names';
import { saveQueueOfHome } from '@/features/properties/saveHome';
import { homeShareStatus } from '@/features/properties/sharing';
import { WithHome } from '@/features/properties/WithHome';
import { fullName } from '@/lib/text';
import { resetToHome, useRouteParams } from '@/routes';
import { useSendEmail } from '@/state/useSave';
import { useSub } from '@/store';
import { labelProps, PrimaryButton, Text, TextField, useFormFields } from '@/ui';
import { invitationNotice, NameCard, Section, SharingPage } from './pieces';
import { checkRecipient, type Recipient, type RecipientErrors, requestTransfer } from './transfer';

/** Transfers a home to another person. The user keeps the home until the recipient accepts. */
export function TransferScreen() {
  const { home: uuid } = useRouteParams('property-transfer');
  // Undefined until a transfer sent from this screen succeeds. It takes precedence over the
  // request stored with the home, so the confirmation shows the recipient just entered.
  const [sentTo, setSentTo] = useState<Recipient>();
  return (
    <WithHome uuid={uuid}>
      {home => {
        // If a transfer was requested earlier, don't show the form again: a second request would replace it.
        const to = sentTo ?? home.propertyTransferRequest;
        return to ? <OnItsWay home={home} to={to} /> : <TransferForm home={home} onSent={setSentTo} />;
      }}
    </WithHome>
  );
}

function TransferForm({ home, onSent }: { home: ListedProperty; onSent: (to: Recipient) => void }) {
  // Holds the text exactly as typed. Trimming and checking happen on a copy in checkRecipient, so
  // the fields don't change under the user's hands.
  const [typed, setTyped] = useState<Recipient>({ firstName: '', lastName: '', email: '' });
  const [errors, setErrors] = useState<RecipientErrors>({});
  const { isSaving, save } = useSendEmail(
    'The property was not transferred.',
    `transfer of ${home.id}`,
    saveQueueOfHome(home),
  );
  const me = useSub('me');
  const { fields } = useFormFields<keyof Recipient>();

  // Builds the props that the three text fields share. `next` names the field that follows, as in
  // firstName, lastName, email; the last field passes none.
  const fieldOf = (field: keyof Recipient, next?: keyof Recipient) => ({
    ...fields.propsOf(field, next),
    value: typed[field],
    error: errors[field],
    submitBehavior: 'submit' as const,
    // Updates from the latest state, not from the `typed` of this render, so two changes before a
    // render are both kept.
    onChangeText: (text: string) => setTyped(now => ({ ...now, [field]: text })),
  });
  // Replaces all the errors at each attempt, so a corrected field loses its message on the next
  // submit, not while typing. Without a valid recipient, nothing is sent.
  const submit = () => {
    const { recipient, errors } = checkRecipient(typed);
    setErrors(errors);
    if (!recipient) return;
    save(async () => {
      // onSent comes after the awaited request. If the request fails, the form stays in place with
      // the text still in it.
      await requestTransfer(home, recipient);
      onSent(recipient);
    });
  };

  return (
    <SharingPage
      buttons={
        <PrimaryButton
          content={isSaving ? 'TRANSFERING...' : 'TRANSFER'}
          accessibilityLabel="property-transfer-button"
          disabled={isSaving}
          onPress={submit}
        />
      }
    >
      <HomeCard label="PROPERTY" home={home} />
      <Section label="TRANSFER TO">
        <TextField
          {...fieldOf('firstName', 'lastName')}
          label="First Name"
          accessibilityLabel="property-transfer-first-name"
        />
        <TextField
          {...fieldOf('lastName', 'email')}
          label="Last Name"
          accessibilityLabel="property-transfer-last-name"
        />
        <TextField
          {...fieldOf('email')}
          label="Email"
          accessibilityLabel="property-transfer-email"
          keyboardType="email-address"
          autoCapitalize="none"
          autoCorrect={false}
        />
      </Section>
      {me && <Person {...me} label="SEND FROM" company={home.sponsors?.[0]?.companyName} />}
      <Text size={17}>
        Everything in this property goes to the new owner, including photos, receipts and service providers.
        Once they accept, you can no longer open it. Move anything you want to keep to another property first.
        {homeShareStatus(home) && ` ${othersMayOpenIt}`}
      </Text>
    </SharingPage>
  );
}

/**
 * Shown only if homeShareStatus returns something for the home. The space before it is added where
 * it is used.
 */
const othersMayOpenIt =
  "Others you share this property with may still be able to open it. If you don't want that, revoke their access first.";

/**
 * The confirmation accepts the recipient from the form or the request stored with the home. A
 * first name may be missing, and then the notice begins with "This person".
 */
type SentTo = Recipient | NonNullable<ListedProperty['propertyTransferRequest']>;

const OnItsWay = ({ home, to }: { home: ListedProperty; to: SentTo }) => (
  <SharingPage buttons={<PrimaryButton content="DONE" onPress={resetToHome} />}>
    <View style={styles.success}>
      <Text
        kind="probaSemiboldText"
        size={26}
        align="center"
        {...labelProps('property-transfer-success-text')}
      >
        Success!
      </Text>
      <Text kind="probaSemiboldText" size={26} align="center">
        The property is on its way.
      </Text>
    </View>
    <HomeCard label="TRANSFERING" home={home} />
    <Person {...to} label="TO" />
    <Text kind="probaSemiboldText" size={20}>
      {invitationNotice(to.firstName || 'This person')}
    </Text>
    <Text kind="probaSemiboldText" size={20}>
      You can continue to access the property until they accept the invitation.
    </Text>
  </SharingPage>
);

/**
 * Gives both street lines their own row, unlike HomeSection, which uses the combined street from
 * addressLines. NameCard drops the rows that are empty.
 */
const HomeCard = ({ label, home: { nickname, address } }: { label: string; home: ListedProperty }) => (
  <Section label={label}>
    <NameCard name={nickname} lines={[address?.street1, address?.street2, addressLines(address).town]} />
  </Section>
);

/**
 * Everything but the label may be missing or null, so the signed-in user, a typed recipient and a
 * stored request can all be spread into Person. The label is written after the spread, so it wins
 * over a property of that name.
 */
type PersonProps = { label: string } & Partial<Record<keyof Recipient | 'company', string | null>>;

/**
 * An empty name or company gets no Text at all; an empty one would still take up a row and a gap.
 */
function Person({ label, firstName, lastName, company, email }: PersonProps) {
  const name = fullName({ firstName, lastName });
  return (
    <Section label={label}>
      <View style={styles.person}>
        {name ? <Text kind="probaMediumText">{name}</Text> : null}
        {company ? <Text>{company}</Text> : null}
        <Text kind="probaLightText" size={12}>
          {email}
        </Text>
      </View>
    </Section>
  );
}

const styles = StyleSheet.create({
  success: { marginVertical: 25 },
  person: { marginTop: 15, gap: 4 },
});
