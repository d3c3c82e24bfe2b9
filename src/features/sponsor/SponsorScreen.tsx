/*
 * Shows one contact card, filled either from the home's sponsor or from the user's own
 * professional profile. `SponsorScreen` picks the source from the route parameter and two store
 * subscriptions, then hands the resulting person to `Names`, `Phones` and the link rows. The same
 * `isOwn` flag drops the "BROUGHT TO YOU BY" line and adds two buttons that both open the profile
 * form.
 */
import { StyleSheet, View } from 'react-native';
import type { Sponsor } from '@/backend';
import { type SponsorPicture, SponsorPictures } from '@/features/properties/SponsorPictures';
import { fullName } from '@/lib/text';
import { navigateToRoute, useRouteParams } from '@/routes';
import { useSub } from '@/store';
import { borderBottomStyle, IconButton, LinkRow, PhoneRow, PrimaryButton, ScrollPage, Text } from '@/ui';

/** The professional who looks after the home (its sponsor), or a user who is a professional. */
interface Professional extends Partial<Omit<Sponsor, 'personImage' | 'companyImage'>> {
  /**
   * Both image fields are left out of `Sponsor` and declared again with the type that
   * `SponsorPictures` takes.
   */
  personImage?: SponsorPicture;
  companyImage?: SponsorPicture;
  /**
   * Takes precedence over `companyWebsite`. An empty string also falls back to it, as the row uses
   * `||`.
   */
  website?: string | null;
}

const editProfile = () => navigateToRoute('pro-portal-form');

/**
 * The contact details of the professional who looks after the home. Professionals see their own card, and can
 * edit it.
 */
export function SponsorScreen() {
  const { own } = useRouteParams('sponsor');
  const sponsor = useSub('sponsor');
  const profile = useSub('pro-profile');
  // The e-mail must be non-empty: if there were no sponsor and the profile had no address, two
  // undefined values would match, and the card would offer editing. The comparison is exact, so
  // addresses that differ in case do not match.
  const isOwn = own === true || (!!sponsor?.email && sponsor.email === profile.email);
  // Without a sponsor the person is an empty object, so the parts below have to cope with every
  // field missing.
  const person: Professional = (isOwn ? profile : sponsor) ?? {};

  return (
    <ScrollPage>
      <Names person={person} isOwn={isOwn} />
      <Phones {...person} />
      <LinkRow label="Email" kind="email" text={person.email} accessibilityLabel="sponsor-email-view" />
      <LinkRow
        label="Website"
        kind="url"
        text={person.website || person.companyWebsite}
        accessibilityLabel="sponsor-website-view"
      />
      {isOwn && (
        <View style={styles.foot}>
          <PrimaryButton
            content="EDIT PROFESSIONAL PROFILE"
            accessibilityLabel="pro-edit-professional-profile-button"
            onPress={editProfile}
          />
        </View>
      )}
    </ScrollPage>
  );
}

const Names = ({ person, isOwn }: { person: Professional; isOwn: boolean }) => (
  <View style={styles.head}>
    <SponsorPictures person={person.personImage} company={person.companyImage} labels={pictureLabels} />
    <View style={styles.names}>
      {!isOwn && <Text size={10}>BROUGHT TO YOU BY</Text>}
      {fullName(person) ? (
        <Text kind="probaMediumText" size={20}>
          {fullName(person)}
        </Text>
      ) : null}
      {person.companyName ? (
        <Text kind="probaLightText" size={13}>
          {person.companyName}
        </Text>
      ) : null}
    </View>
    {isOwn && (
      <IconButton
        icon="edit"
        padding={12}
        accessibilityLabel="pro-edit-professional-profile-button-alt"
        onPress={editProfile}
      />
    )}
  </View>
);
const pictureLabels = { person: 'sponsor-image-view', company: 'sponsor-company-image-view' };

function Phones({ officePhone, mobilePhone, phone }: Professional) {
  const accessibilityLabel = 'sponsor-phone-view';
  // The general number is a fallback. A person with a mobile number and a general one gets only
  // the "Mobile Phone" row.
  if (!officePhone && !mobilePhone)
    return <PhoneRow label="Phone" number={phone} accessibilityLabel={accessibilityLabel} />;
  return (
    <>
      {officePhone ? (
        <PhoneRow label="Office Phone" number={officePhone} accessibilityLabel={accessibilityLabel} />
      ) : null}
      {mobilePhone ? (
        <PhoneRow label="Mobile Phone" number={mobilePhone} canText accessibilityLabel={accessibilityLabel} />
      ) : null}
    </>
  );
}

const styles = StyleSheet.create({
  head: { ...borderBottomStyle, flexDirection: 'row', alignItems: 'center', gap: 15, paddingVertical: 25 },
  names: { flex: 1, gap: 3 },
  foot: { marginTop: 'auto', paddingTop: 25 },
});
