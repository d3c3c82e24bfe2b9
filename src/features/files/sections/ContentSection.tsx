import { Fragment, type ReactNode, useLayoutEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { AssetAlertStatus } from '@/features/items/status';
import { setFlag } from '@/state/shared';
import { dispatch, useSub } from '@/store';
import { CircleAddButton, CountBubble, colors, Picture, rowCardStyle, Text, Touchable } from '@/ui';
import { ProcessingCard } from './SectionCards';

declare module '@/state' {
  interface Flags {
    /** Whether each section is open, by section key. Kept when the user leaves the screen. */
    assetContent: Record<string, boolean>;
  }
}

export interface ContentSectionProps<T> {
  /** The key under which the app remembers whether the section is open. */
  sectionKey: string;
  header: string;
  collection: readonly T[];
  card: (content: T, index: number) => ReactNode;
  /** Shown after the other cards. Hidden while the backend is still processing the item. */
  lastCard?: ReactNode;
  /** Opens the form that adds content to this section. Absent if nothing can be added. */
  onAdd?: () => void;
  /** The status of the item that the content belongs to. */
  status?: AssetAlertStatus;
  /** The number in the header. Set it if `collection` holds only a part of the content. */
  count?: number;
  isVertical?: boolean;
  opensByDefault?: boolean;
  backgroundColor?: string;
}

/** One type of content of an item or task, such as its documents. The user can open and close the section. */
export function ContentSection<T extends object>({
  sectionKey,
  header,
  collection,
  card,
  lastCard,
  onAdd,
  status,
  count = collection.length,
  isVertical = false,
  opensByDefault = false,
  backgroundColor = colors.ground,
}: ContentSectionProps<T>) {
  const isOpen = useSub('toggled', ['assetContent', sectionKey]) === true;
  const isProcessing = status === 'status/processing';
  useOpenAtStart(sectionKey, opensByDefault || isProcessing || (status && collection.length > 0));

  return (
    <View style={{ backgroundColor }}>
      <Touchable
        accessibilityLabel={`item-group-toggle-${header.split(' ', 1)[0]}`}
        accessibilityState={{ expanded: isOpen }}
        onPress={() => dispatch(['toggle', ['assetContent', sectionKey]])}
        style={styles.header}
      >
        <Picture name={isOpen ? 'accordion-collapse' : 'accordion-expand'} />
        <Text
          kind="probaMediumText"
          size={17}
          color={isProcessing ? colors.secondaryText : undefined}
          style={styles.title}
        >
          {header}
        </Text>
        <CountBubble count={count} />
      </Touchable>
      {isOpen && (
        <ScrollView horizontal={!isVertical} showsHorizontalScrollIndicator={false} style={styles.body}>
          <View style={[styles.cards, isVertical && styles.column]}>
            {collection.map((content, index) => (
              <Fragment key={String(('id' in content && content.id) || index)}>
                {card(content, index)}
              </Fragment>
            ))}
            {!isProcessing && lastCard}
            {onAdd && isVertical && <AddPartRow onPress={onAdd} />}
            {onAdd && !isVertical && (
              <View style={styles.add}>
                <CircleAddButton
                  label="Add"
                  accessibilityLabel={`asset-add-${header}`}
                  spokenLabel={`Add to ${header}`}
                  onPress={onAdd}
                />
              </View>
            )}
            {isProcessing && <ProcessingCard />}
          </View>
        </ScrollView>
      )}
    </View>
  );
}

/** Opens or closes the section once, when it appears; `undefined` leaves it as it was. */
function useOpenAtStart(key: string, opens: boolean | undefined) {
  const [atStart] = useState(opens);
  useLayoutEffect(() => {
    if (atStart !== undefined) setFlag(['assetContent', key], atStart);
  }, [key, atStart]);
}

export const AddPartRow = ({ text = 'Add', onPress }: { text?: string; onPress: () => void }) => (
  <Touchable accessibilityLabel="add-part-from-task" onPress={onPress} style={styles.addRow}>
    <Picture name="add-black" size={20} />
    <Text kind="probaMediumText" size={14}>
      {text}
    </Text>
  </Touchable>
);

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 15, gap: 12, minHeight: 50 },
  title: { flexShrink: 1 },
  body: { paddingBottom: 30 },
  // The cards have a margin of 4 themselves, so this adds up to the usual 15.
  cards: { flexDirection: 'row', paddingHorizontal: 11 },
  column: { flexDirection: 'column', paddingHorizontal: 15 },
  add: { width: 124, height: 152, alignItems: 'center', justifyContent: 'center' },
  addRow: {
    ...rowCardStyle,
    flexBasis: 'auto',
    flexDirection: 'row',
    alignItems: 'center',
    marginTop: 5,
    marginBottom: 10,
    // Aligns this row with the cards above, which leave room for a check mark on their left.
    marginLeft: 30,
    paddingHorizontal: 20,
    gap: 15,
  },
});
