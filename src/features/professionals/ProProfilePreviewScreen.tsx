/*
 * Shows a newly created profile on a gradient card, with its pictures, full name and, if there is
 * one, company name. The form opens it after a first save; an update skips it. NEXT replaces this
 * route without passing `updating`, so the following screen shows its welcome text.
 */
import { StyleSheet, View } from 'react-native';
import { SponsorPictures } from '@/features/properties/SponsorPictures';
import { fullName } from '@/lib/text';
import { replaceCurrentRoute } from '@/routes';
import { useSub } from '@/store';
import { EditionGradient, labelProps, onGradientTextStyle, PrimaryButton, ScrollPage, Text } from '@/ui';

/** A new profile as clients will see it on their home screens. */
export function ProProfilePreviewScreen() {
  // Read from the store, not from the form: saveProProfile dispatches the profile that the backend
  // returned before the form opens this screen.
  const profile = useSub('pro-profile');
  return (
    <ScrollPage contentContainerStyle={styles.content}>
      <EditionGradient {...labelProps('pro-portal-brought-by')} style={styles.card}>
        <SponsorPictures
          person={profile.personImage}
          company={profile.companyImage}
          labels={{ person: 'sponsor-image-view', company: 'sponsor-company-image-view' }}
        />
        <View style={styles.names}>
          <Text size={12} style={onGradientTextStyle}>
            BROUGHT TO YOU BY
          </Text>
          <Text kind="probaMediumText" size={20} style={onGradientTextStyle}>
            {fullName(profile)}
          </Text>
          {profile.companyName ? <Text style={onGradientTextStyle}>{profile.companyName}</Text> : null}
        </View>
      </EditionGradient>
      <PrimaryButton
        content="NEXT"
        accessibilityLabel="pro-portal-post-register-screen-next-btn"
        onPress={() => replaceCurrentRoute('pro-portal-registration-success')}
      />
    </ScrollPage>
  );
}

/**
 * Hiding the overflow clips the gradient to the rounded corners. The names take the width that the
 * pictures leave.
 */
const styles = StyleSheet.create({
  content: { paddingTop: 15, gap: 15 },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingVertical: 30,
    paddingHorizontal: 15,
    borderRadius: 3,
    overflow: 'hidden',
  },
  names: { flex: 1, gap: 3 },
});
