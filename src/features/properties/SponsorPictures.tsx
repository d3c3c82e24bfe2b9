import { StyleSheet, View } from 'react-native';
import { colors, labelProps, RemoteImage } from '@/ui';

export type SponsorPicture = { imageLink?: string | null; link?: string | null } | null;

interface SponsorPicturesProps {
  person?: SponsorPicture;
  company?: SponsorPicture;
  labels?: { person: string; company: string };
}

/** A professional's photo and company logo, each in a white ring. The logo overlaps the photo. */
export function SponsorPictures({ labels, ...of }: SponsorPicturesProps) {
  const pictures = (['person', 'company'] as const).flatMap(kind => {
    const link = of[kind]?.imageLink || of[kind]?.link;
    return link ? { kind, link } : [];
  });
  if (pictures.length === 0) return null;
  return (
    <View style={styles.pictures}>
      {pictures.map(({ kind, link }, index) => (
        <View
          key={kind}
          {...labelProps(labels?.[kind] ?? 'home-sponsor-image')}
          style={[styles.ring, index > 0 && styles.second]}
        >
          <RemoteImage source={link} {...framing[kind]} />
        </View>
      ))}
    </View>
  );
}

const framing = {
  person: { width: 56, height: 56, fit: 'cover' },
  // A logo must not be cropped: this is the largest square that fits into the ring.
  company: { width: 32, height: 32 },
} as const;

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
