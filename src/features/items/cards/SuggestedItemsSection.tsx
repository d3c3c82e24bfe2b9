/*
 * Shows suggested items as a sideways scrolling row under a heading that folds it away. The parent
 * owns both the open state and the items, and the section only reports taps on the heading. While
 * closed, the row is not rendered at all, so reopening builds it anew.
 */
import { FlatList, StyleSheet, View } from 'react-native';
import type { SuggestedItem } from '@/backend';
import { editionName } from '@/config';
import { logClickEvent } from '@/device/analytics';
import { AccordionHeading, colors, isTablet, SkeletonCard, SkeletonCards, Text } from '@/ui';
import { AddItemTile, anyItemPicture, SuggestedItemTile } from './AddItemTile';

/**
 * An empty `items` is not the same as an absent one: the list then appears with just its footer,
 * the plain tile for adding any item.
 */
interface SuggestedItemsSectionProps {
  heading: string;
  /** Absent while the suggestions load: grey placeholder tiles are shown instead. */
  items?: readonly SuggestedItem[];
  isOpen: boolean;
  onToggle: () => void;
}

/** Suggests items that most homes have. The user can add or skip each of them. */
export const SuggestedItemsSection = ({ heading, items, isOpen, onToggle }: SuggestedItemsSectionProps) => (
  <View style={styles.panel}>
    <AccordionHeading
      title={heading}
      isOpen={isOpen}
      onPress={() => {
        // Logged on closing as well as on opening, since the heading calls this for both.
        logClickEvent('property-file-suggested-items');
        onToggle();
      }}
    />
    {isOpen && (
      <>
        <Text size={14} color={colors.secondaryText} style={styles.invitation}>
          {`Do you have any of these products in your home?\nAdd them to ${editionName}!`}
        </Text>
        {items ? (
          <FlatList
            horizontal
            data={items}
            initialNumToRender={isTablet ? 10 : 4}
            keyExtractor={item => item.uuid ?? item.tag?.id}
            renderItem={({ item }) => <SuggestedItemTile item={item} />}
            ListFooterComponent={<AddItemTile fileName={anyItemPicture} />}
            showsHorizontalScrollIndicator={false}
            style={styles.list}
            contentContainerStyle={styles.tiles}
          />
        ) : (
          <SkeletonCards style={[styles.list, styles.tiles, styles.loading]}>
            {[0, 1, 2].map(place => (
              <SkeletonCard key={place} height={148} />
            ))}
          </SkeletonCards>
        )}
      </>
    )}
  </View>
);

/**
 * The height of 170 holds a tile of 148, its bottom margin of 10 and the top padding of 11, which
 * make 169. A taller tile needs a larger value here. The placeholders share `list` and `tiles`, so
 * the row keeps its height and spacing when the items arrive. They do not scroll, so `loading`
 * cuts off what does not fit.
 */
const styles = StyleSheet.create({
  panel: { width: '100%', backgroundColor: colors.ground },
  invitation: { paddingHorizontal: 15, lineHeight: 20 },
  list: { height: 170, flexGrow: 0 },
  loading: { flexDirection: 'row', overflow: 'hidden' },
  tiles: { gap: 15, paddingHorizontal: 15, paddingTop: 11 },
});
