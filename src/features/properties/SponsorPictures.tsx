import { StyleSheet, View } from 'react-native';
import { colors, named, RemoteImage } from '@/ui';

type SponsorPicture = { imageLink?: string | null; link?: string | null } | null;

/** A professional's face and company, each in a white ring. The second one covers a part of the first. */
export function SponsorPictures(of: { person?: SponsorPicture; company?: SponsorPicture }) {
  const [face, logo] = [of.person, of.company].map(picture => picture?.imageLink || picture?.link);
  if (!face && !logo) return null;
  return (
    <View style={styles.pictures}>
      {face ? (
        <View {...named('home-sponsor-image')} style={styles.ring}>
          <RemoteImage source={face} width={56} height={56} fit="cover" />
        </View>
      ) : null}
      {logo ? (
        <View {...named('home-sponsor-image')} style={[styles.ring, !!face && styles.second]}>
          <RemoteImage source={logo} width={logoSize} height={logoSize} />
        </View>
      ) : null}
    </View>
  );
}

/** The largest square of which the ring cuts nothing. */
const logoSize = 32;

const styles = StyleSheet.create({
  pictures: { flexDirection: 'row' },
  ring: {
    width: 56,
    height: 56,
    borderRadius: 28,
    borderWidth: 5,
    borderColor: colors.surface,
    backgroundColor: colors.surface,
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
  },
  second: { marginLeft: -30 },
});
