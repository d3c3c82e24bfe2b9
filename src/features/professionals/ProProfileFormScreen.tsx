/*
 * Draws the form in which a professional creates or edits the public profile, while
 * useProProfileForm holds the values, errors and saving. Text fields take their value, error and
 * change handler from textOf, and phone fields from phoneOf, which builds on it. Region and
 * pictures pass their edits straight to the same `change`, so edits made in the form's inputs go
 * through one function of the hook. The button calls `submit`, which checks the form before it
 * saves. If the check fails, the hook uses `fields` to bring the user to the first wrong field.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { proLinkUrl } from '@/config';
import { CityRow } from '@/features/properties/CityRow';
import { formatPhoneNumber } from '@/lib/phone';
import { colors, FormScrollView, LabelValueRow, PrimaryButton, Text, TextField, useFormFields } from '@/ui';
import { ProfilePictureField } from './ProfilePictureField';
import type { PhoneKey, TextKey } from './profile';
import { useProProfileForm } from './useProProfileForm';

/** Creates and edits the business card that a professional's clients see. */
export function ProProfileFormScreen() {
  const { pageRef, fields } = useFormFields<TextKey>();
  // The hook needs `fields` because a failed check calls focus and scrollTo with the key of the
  // first error. `isUpdate` is fixed at the first render, so a save that turns the user into a
  // professional does not switch the title and button from creating to editing.
  const { form, change, onPhoneBlur, isUpdate, errors, isSaving, submit } = useProProfileForm(fields);
  // The inset is added to the padding under the button: an inset of 34 gives 24 + 34 = 58.
  const { bottom } = useSafeAreaInsets();

  // One key ties a field to its place in `fields`, its form value and its error, so a wrong key
  // would show another field's text. With errors of [['officePhone', 'Your Office Phone is too
  // short (requires 10 digits)']], only textOf('officePhone') gets a message; the other keys find
  // no entry and get undefined.
  const textOf = (key: TextKey, next?: TextKey) => ({
    ...fields.propsOf(key, next),
    value: form[key],
    // The hook may widen this one-key change: while the link follows the office phone, typing in
    // that phone also edits proReferralLinkPath. Writing to the form values by another way would
    // break that.
    onChangeText: (text: string) => change({ [key]: text }),
    error: errors.find(([field]) => field === key)?.[1],
  });
  // Adds number entry to textOf. Both phones are optional, which agrees with profileErrors: an
  // empty number passes, but a changed number that is filled in needs ten digits.
  const phoneOf = (key: PhoneKey, next: TextKey) => ({
    ...textOf(key, next),
    ...digits,
    optional: true,
    // Leaving the field copies its number into the Pro link, but only while the link is empty and
    // the phone is not. A link that is already filled in is never overwritten here.
    onBlur: () => onPhoneBlur(key),
  });

  // The email is a plain row, not a field: it is no TextKey, so textOf could not edit it. It is
  // still part of the form values and is sent with them.
  return (
    <FormScrollView
      ref={pageRef}
      style={styles.page}
      contentContainerStyle={[styles.content, { paddingBottom: 24 + bottom }]}
    >
      <Section title={`${isUpdate ? 'Edit' : 'Create'} your Professional Profile`}>
        {!isUpdate && (
          <Text size={16}>
            This is the information your clients will see when they view your business card inside Abodely.
          </Text>
        )}
      </Section>

      <View>
        <Text size={14} color={colors.secondaryText}>
          NAME & BUSINESS
        </Text>
        <TextField {...textOf('firstName', 'lastName')} {...labels('First Name', 'first-name')} />
        <TextField {...textOf('lastName', 'companyName')} {...labels('Last Name', 'last-name')} />
        <TextField
          {...textOf('companyName', 'professionName')}
          {...labels('Company Name', 'company-name')}
          optional
        />
        <TextField {...textOf('tagLine', 'tagLine')} {...labels('Tag Line', 'tag-line')} optional />
        <TextField
          {...textOf('professionName', 'website')}
          {...labels('Profession', 'profession-name')}
          optional
        />
        <LabelValueRow {...labels('Email', 'email')} text={form.email} />
        <TextField
          {...textOf('website', 'officePhone')}
          {...labels('Website', 'website')}
          autoCapitalize="none"
          optional
        />
        <TextField {...phoneOf('officePhone', 'mobilePhone')} {...labels('Office Phone', 'office-phone')} />
        <TextField {...phoneOf('mobilePhone', 'street1')} {...labels('Mobile Phone', 'mobile-phone')} />
        <TextField
          {...textOf('street1', 'street2')}
          {...labels('Street Address', 'address-street1')}
          optional
        />
        <TextField {...textOf('street2', 'locality')} {...labels('Address 2', 'address-street2')} optional />
        <CityRow
          region={form.region}
          onRegionChange={region => change({ region })}
          regionLabel="pro-portal-form-input-address-region"
        >
          <TextField {...textOf('locality')} {...labels('City', 'address-locality')} optional />
        </CityRow>
        <TextField {...textOf('postalCode')} {...labels('ZIP/Postal Code', 'address-locality')} optional />
      </View>

      <Section title="Add a Profile Picture">
        <Text size={16}>Be recognized instantly with a profile picture and business logo (optional).</Text>
        <ProfilePictureField
          label="Profile Image"
          accessibilityLabel="pro-portal-form-pro-portal-adding-profile-photo-image-select"
          picture={form.photo}
          onChange={photo => change({ photo })}
        />
        <ProfilePictureField
          label="Company Logo"
          accessibilityLabel="pro-portal-form-pro-portal-adding-company-logo-image-select"
          picture={form.logo}
          onChange={logo => change({ logo })}
        />
      </Section>

      <Section title="Set your unique Abodely Pro link">
        <Text size={16}>
          Anyone who joins Abodely using your Abodely Pro link will be linked to you and automatically have
          your contact card in their Service Providers tab.
        </Text>
        <Text size={16}>
          You can use the link in social media, emails, banners, on your business card and wherever else you’d
          like.
        </Text>
        <Text size={16}>Your Pro link can be any 10 numbers, such as your phone number.</Text>
        <View style={styles.link}>
          <Text kind="probaSemiboldText" size={16} style={styles.linkStart}>
            {proLinkUrl.replace(/^https?:\/\//, '')}/
          </Text>
          <TextField
            {...textOf('proReferralLinkPath')}
            {...labels('Your Phone Number', 'referral-link')}
            {...digits}
            containerStyle={styles.linkEnd}
          />
        </View>
      </Section>

      <PrimaryButton
        content={buttonTexts[isUpdate ? 'update' : 'create'][isSaving ? 'saving' : 'idle']}
        accessibilityLabel="pro-portal-form-save-profile"
        disabled={isSaving}
        onPress={submit}
      />
    </FormScrollView>
  );
}

/**
 * Spread after textOf, so these labels win over any of the same name. For example, labels('City',
 * 'address-locality') gives the accessibility label 'pro-portal-form-input-address-locality'.
 */
const labels = (label: string, name: string) => ({
  label,
  accessibilityLabel: `pro-portal-form-input-${name}`,
});
/**
 * Shared by the phones and the link, which can be copied from a phone. The form may hold
 * separators: the length check counts digits only, and saving turns a link of 303-555-0100 into
 * 3035550100.
 */
const digits = { keyboardType: 'numeric', format: formatPhoneNumber } as const;
/**
 * Picked first by isUpdate, then by isSaving.
 */
const buttonTexts = {
  create: { idle: 'CREATE YOUR PROFILE', saving: 'CREATING YOUR PROFILE...' },
  update: { idle: 'NEXT', saving: 'NEXT...' },
};

/**
 * Children may be false, as in the first section during an update, which then shows its title
 * alone.
 */
const Section = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={styles.section}>
    <Text kind="probaMediumText" size={20} role="heading">
      {title}
    </Text>
    {children}
  </View>
);

/**
 * The margin of -15 on `link` cancels the section's gap of 15, so the row sits directly under the
 * text above it. If less than 165 remains beside the fixed part of the link, the field wraps onto
 * the next line instead of becoming too narrow for its number.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.ground },
  content: { padding: 15, paddingTop: 22, gap: 30 },
  section: { gap: 15 },
  link: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 6, marginTop: -15 },
  // Puts the fixed first part of the link at the height of the text in the field beside it.
  linkStart: { marginTop: 37 },
  linkEnd: { flex: 1, minWidth: 165 },
});
