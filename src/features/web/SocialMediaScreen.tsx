/*
 * Draws one row per social media site. A tap looks up the site's link for this edition and passes
 * it to the `web` route, so the page opens inside the app.
 */
import { StyleSheet, View } from 'react-native';
import { editionLink } from '@/config';
import { navigateToRoute } from '@/routes';
import { borderBottomStyle, labelProps, Picture, paddedFillStyle, Text, Touchable } from '@/ui';

/**
 * The first text of each pair is the row's key, the picture's name and the argument of
 * `editionLink`, so it must suit all three.
 */
const pages = [
  ['facebook', 'Like Rendo on Facebook'],
  ['instagram', 'Follow Rendo on Instagram'],
  ['twitter', 'Follow Rendo on Twitter'],
  ['linkedin', 'Follow Rendo on LinkedIn'],
] as const;

export const SocialMediaScreen = () => (
  <View {...labelProps('social-media')} style={paddedFillStyle}>
    {pages.map(([site, text]) => (
      <Touchable
        key={site}
        accessibilityLabel="socialmedia-tabs"
        style={styles.row}
        onPress={() =>
          navigateToRoute('web', { uri: editionLink(site) ?? '', screenTitle: text.toUpperCase() })
        }
      >
        <Picture name={site} />
        <Text kind="bodyRegularText" style={styles.text}>
          {text}
        </Text>
        <Picture name="arrow-right" />
      </Touchable>
    ))}
  </View>
);

/**
 * With `flex: 1` the text takes the width left over, which keeps the arrow at the right edge.
 */
const styles = StyleSheet.create({
  row: { ...borderBottomStyle, flexDirection: 'row', alignItems: 'center', paddingVertical: 15 },
  text: { flex: 1, padding: 15, marginRight: 6 },
});
