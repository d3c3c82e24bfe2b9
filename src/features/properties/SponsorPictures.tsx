import { StyleSheet, View } from 'react-native';
import { colors, named, RemoteImage } from '@/ui';

type SponsorPicture = { imageLink?: string | null; link?: string | null } | null;

/** A professional's face and company, each in a white ring. The second one covers a part of the first. */
export function SponsorPictures(of: { person?: SponsorPicture; company?: SponsorPicture }) {
  const links = [of.person, of.company].flatMap(picture => picture?.imageLink || picture?.link || []);
  if (links.length === 0) return null;
  return (
    <View style={styles.pictures}>
      {links.map((link, index) => (
        <View key={index} {...named('home-sponsor-image')} style={[styles.ring, index > 0 && styles.second]}>
          <RemoteImage source={link} width={56} height={56} fit="cover" />
        </View>
      ))}
    </View>
  );
}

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
