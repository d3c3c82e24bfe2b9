/*
 * Shows a caption and a horizontally scrolling strip of icon buttons, one for each entry that
 * webSearchLinks returns for the item. Sites without a link are already left out there, so a
 * button has a link to pass to openUrl when it is tapped. The row keeps no state.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import type { Item } from '@/backend';
import { openUrl } from '@/device/outsideApps';
import { itemKindInSentence } from '@/features/items/names';
import { colors, SvgIcon, shadowCardStyle, Text, Touchable } from '@/ui';
import { webSearchLinks } from './webSearchLinks';

/** A row of buttons that search for the item on other websites. */
export const WebSearchRow = ({ item }: { item: Item }) => (
  <View>
    <Text kind="sectionLabelText" size={11}>
      SEARCH FOR THIS {itemKindInSentence(item).toUpperCase()} ON
    </Text>
    <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.row}>
      {webSearchLinks(item).map(({ site, icon, link }) => (
        <Touchable key={site} accessibilityLabel={site} onPress={() => openUrl(link)} style={styles.site}>
          <SvgIcon name={icon} width={32} height={32} />
        </Touchable>
      ))}
    </ScrollView>
  </View>
);

/**
 * The radius of 23 is just over half of the 45 point side, so a button is drawn as a circle.
 * Change both together.
 */
const styles = StyleSheet.create({
  row: { gap: 10, paddingVertical: 10, paddingHorizontal: 2 },
  site: {
    ...shadowCardStyle,
    width: 45,
    height: 45,
    borderRadius: 23,
    borderWidth: 1,
    borderColor: colors.hairline,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
