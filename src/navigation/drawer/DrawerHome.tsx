/*
 * Renders the parts of the drawer that concern homes: the masthead, the home shown at present and
 * the rows for other homes. The exported parts take no props and read the store themselves; the
 * masthead hands the sponsor it finds to `SponsorCard`. Tapping the card or the current home
 * navigates first and then closes the drawer through the context of the screen that holds it.
 */
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { Sponsor } from '@/backend';
import { byEdition } from '@/config';
import { addressLines, propertyDisplayName } from '@/features/properties/names';
import { SponsorPictures } from '@/features/properties/SponsorPictures';
import { navigateToRoute, useDrawer } from '@/routes';
import { useSub } from '@/store';
import {
  borderTopStyle,
  colors,
  EditionGradient,
  onGradientTextStyle,
  Picture,
  PictureBackground,
  Text,
  Touchable,
} from '@/ui';
import { DrawerRow } from './DrawerRow';

/** The top of the drawer: the professional who looks after the home, or else the app's logo. */
export function DrawerMasthead() {
  const sponsor = useSub('sponsor');
  // The top inset is added to both the height and the padding, so the space for content stays 140.
  // With an inset of 47, the block is 187 high and its first 47 stay empty.
  const { top } = useSafeAreaInsets();
  if (sponsor) return <SponsorCard sponsor={sponsor} />;
  return (
    <PictureBackground
      name="drawer-navigator-background"
      accessibilityLabel="drawer-navigator-logo-block"
      style={[styles.masthead, { height: 140 + top, paddingTop: top }]}
    >
      <Picture name={byEdition({ abodely: 'abodely-logo', rendo: 'rendo-logo' })} width={180} height={60} />
    </PictureBackground>
  );
}

/**
 * Uses the same measures as the logo block, so the masthead keeps its height whichever of the two
 * is shown. Pictures, names and arrow form one touch target.
 */
function SponsorCard({
  sponsor: { personName, companyName, personImage, companyImage },
}: {
  sponsor: Sponsor;
}) {
  const { top } = useSafeAreaInsets();
  const drawer = useDrawer();
  return (
    <EditionGradient style={[styles.masthead, { height: 140 + top, paddingTop: top }]}>
      <Touchable
        style={styles.sponsor}
        onPress={() => {
          navigateToRoute('sponsor');
          // The open state belongs to the screen that is being left. Without this call, the drawer
          // would still be open when the user comes back to that screen.
          drawer.close();
        }}
      >
        <SponsorPictures person={personImage} company={companyImage} />
        <View style={styles.sponsorNames}>
          <Text kind="probaMediumText" size={20} numberOfLines={2} style={styles.sponsorName}>
            {personName}
          </Text>
          <Text kind="probaLightText" size={13} numberOfLines={2} style={styles.sponsorName}>
            {companyName}
          </Text>
        </View>
        <Picture name="arrow-right-light" />
      </Touchable>
    </EditionGradient>
  );
}

export function CurrentPropertyDrawerRow() {
  const property = useSub('shown-property');
  const drawer = useDrawer();
  // Without a shown home there is nothing to name or edit, so the row is left out. The hooks stand
  // above this return because they must run in every render.
  if (!property) return null;
  // These lines appear only for a home with a nickname. A missing part is filtered out before
  // joining, so a street without a town gives one line and no blank one.
  const { street, town } = addressLines(property.address);
  return (
    <Touchable
      accessibilityLabel="drawer-navigator-open-property"
      style={styles.property}
      onPress={() => {
        navigateToRoute('property-edit-rendo', { home: property?.uuid });
        drawer.close();
      }}
    >
      <View style={styles.propertyNames}>
        <Text size={10} color={colors.secondaryText}>
          CURRENT PROPERTY
        </Text>
        <Text kind="probaMediumText">{propertyDisplayName(property).toUpperCase()}</Text>
        {property.nickname ? (
          <Text kind="bodyLightText" size={13}>
            {[street, town].filter(Boolean).join('\n')}
          </Text>
        ) : null}
      </View>
      <Picture name="edit" />
    </Touchable>
  );
}

/** Rows that lead to the user's other homes and to the form for a new one. */
export function ManagePropertiesDrawerRows() {
  // With no home or one home, only the row for adding is shown; from two on, the other two rows
  // join it. Both of those open the same route, and the parameter `manageProperties` tells them
  // apart.
  const hasSeveral = useSub('all-properties').length > 1;
  const row = { compact: true, arrow: true, accessibilityLabel: 'drawer-add-property' };
  return (
    <View style={styles.propertyRows}>
      {hasSeveral && (
        <>
          <DrawerRow {...row} label="Switch Properties" onPress={() => navigateToRoute('properties')} />
          <DrawerRow
            {...row}
            label="Manage Properties"
            onPress={() => navigateToRoute('properties', { manageProperties: true })}
          />
        </>
      )}
      <DrawerRow {...row} label="Add Property" onPress={() => navigateToRoute('property-create')} />
    </View>
  );
}

const styles = StyleSheet.create({
  masthead: { alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
  sponsor: {
    alignSelf: 'stretch',
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 15,
    marginTop: 15,
    gap: 10,
  },
  // The padding makes room for the text's shadow, which `numberOfLines` would cut off. The negative margin
  // makes up for the padding.
  sponsorName: { ...onGradientTextStyle, padding: 10, paddingBottom: 4, margin: -10, marginBottom: -4 },
  sponsorNames: { flex: 1 },
  property: { flexDirection: 'row', alignItems: 'center', padding: 15, backgroundColor: colors.ground },
  propertyNames: { flex: 1, gap: 4 },
  propertyRows: {
    ...borderTopStyle,
    borderBottomWidth: 1,
    backgroundColor: colors.ground,
    marginBottom: 8,
    paddingVertical: 4,
  },
});
