/*
 * Lays out a scrolling page that alternates wide pictures with blocks of text. The content is
 * fixed in the code and the page keeps no state. Each selling point goes through one small helper
 * component, which gives the blocks the same heading style and spacing.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { colors, formWidthStyle, Picture, PictureBackground, Text } from '@/ui';

/** Explains to professionals what a pro profile does for their business. */
export function ProLandingScreen() {
  // The scroll view reaches the bottom edge of the window, so the inset is added to the padding of
  // its content. With an inset of 34 the content ends 49 above the edge.
  const { bottom } = useSafeAreaInsets();
  // The padding comes after the shared form style in the array, because later styles win and the
  // shared one could otherwise override it.
  return (
    <ScrollView style={styles.page} contentContainerStyle={[formWidthStyle, { paddingBottom: 15 + bottom }]}>
      <PictureBackground name="pro-1" style={styles.firstPicture} />
      <View style={styles.block}>
        <View style={styles.brand}>
          <Text size={48} color="rgb(112, 191, 189)">
            Abodely
          </Text>
          <Picture name="pro-logo" />
        </View>
        <Text size={28} role="heading">
          Grow your business with Abodely Pro
        </Text>
        <Text size={20}>
          Abodely Pro offers valuable tools and capabilities to grow your business and be remembered by your
          clients, from closing gifts that keep on giving to marketing opportunities that drive relevance and
          revenue.
        </Text>
        <Text size={20}>Abodely Pro has features that benefit every profession related to the home.</Text>
      </View>
      <Benefit
        heading="Be at the top of your client’s contacts"
        texts={[
          'Every client you introduce to Abodely will have your contact card at the top of their Service Providers tab.',
          'How awesome would it be if you serviced an appliance and handed them all the manuals and how-to videos in an app? Now you can with Abodely.',
        ]}
      />
      <PictureBackground name="pro-2" style={styles.picture} />
      <Benefit
        heading="Have your brand front and center"
        texts={[
          'Personalize your client’s Abodely by adding your branding right on the home screen and throughout the app.',
          'Important notices, such as product recall emails, will show your branding as well.',
        ]}
      />
      <PictureBackground name="pro-3" style={styles.picture} />
      <Benefit
        heading="One link, many new clients"
        texts={[
          'Share the link to your personal Abodely Pro page in emails, banners and social media, on your business card and on the side of your truck. Anyone signing up with that link will automatically be your lead, see your branding, and have your profile at the top of their service providers tab.',
        ]}
      />
      <PictureBackground name="pro-4" style={styles.picture} />
      <Benefit
        heading="Don’t just hand your clients a business card. Give them Abodely."
        texts={[
          'Get your Abodely Pro profile and bring your customers to Abodely. They’ll be thanking you for it.',
        ]}
      />
      <Benefit heading="Visit our website to learn more." />
    </ScrollView>
  );
}

/**
 * The texts are optional: the closing block has only a heading, and the empty default lets the map
 * run without a check. Each paragraph is its own React key, so the same text must not occur twice
 * within one block.
 */
const Benefit = ({ heading, texts = [] }: { heading: string; texts?: string[] }) => (
  <View style={styles.block}>
    <Text kind="probaSemiboldText" size={20} role="heading">
      {heading}
    </Text>
    {texts.map(text => (
      <Text key={text}>{text}</Text>
    ))}
  </View>
);

/**
 * The pictures on this page have no children to give them a size, so their heights are fixed here.
 * The later pictures also get a margin of 7.5 above and below, which makes each take up 239 in
 * all. The first has no margin and sits flush with the top of the content.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.ground },
  firstPicture: { height: 192 },
  picture: { height: 224, marginVertical: 7.5 },
  block: { padding: 15, gap: 15 },
  brand: { flexDirection: 'row', alignItems: 'center', gap: 10 },
});
