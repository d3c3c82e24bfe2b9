/*
 * Shows the start page of the search as a scrolling grid of tiles, drawn from one table. A row of
 * that table holds all that differs between tiles, including the function that runs on a tap, so a
 * new tile needs only a new row.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { navigateToRoute } from '@/routes';
import { Picture, SvgIcon, Text, Touchable, tallCardStyle } from '@/ui';
import type { PictureName } from '@/ui/pictures';

/**
 * Returns a handler instead of navigating. `list('notes')` runs while the table is built, and the
 * navigation waits for the tap.
 */
const list = (contentCategory: string) => () => navigateToRoute('files-contents', { contentCategory });

/**
 * The key must be unique, as React uses it too. It also ends the accessibility label, such as
 * `files-button-notes`, but does not choose the list. `task-black` is drawn by `SvgIcon`, the
 * other icons by `Picture`.
 */
const tiles: [key: string, caption: string, icon: PictureName | 'task-black', open: () => void][] = [
  ['photos-videos', 'My Photos & Videos', 'photo-video-black', list('photos-videos')],
  ['receipts', 'My Receipts', 'receipt-black', list('receipts')],
  ['documents', 'My Documents', 'document-black', list('documents')],
  ['notes', 'My Notes', 'note-black', list('notes')],
  [
    'service-provs',
    'Service Providers',
    'service-provider-black',
    () => navigateToRoute('service-providers'),
  ],
  ['tasks', 'Tasks', 'task-black', () => navigateToRoute('tasks')],
  ['items', 'My Items', 'group/everything-else', list('items')],
];

/** Tiles that open the full list of one category, such as all photos or all tasks. */
export function SearchCategoryTiles() {
  const { bottom } = useSafeAreaInsets();
  return (
    <ScrollView
      keyboardShouldPersistTaps="handled"
      contentContainerStyle={[styles.grid, { paddingBottom: Math.max(30, bottom) }]}
    >
      {tiles.map(([key, caption, icon, open]) => (
        <View key={key} style={styles.column}>
          <Touchable accessibilityLabel={`files-button-${key}`} onPress={open} style={styles.tile}>
            <View style={styles.icon}>
              {icon === 'task-black' ? (
                <SvgIcon name={icon} width={48} height={48} />
              ) : (
                <Picture name={icon} size={48} />
              )}
            </View>
            <Text kind="cardCaptionText">{caption}</Text>
          </Touchable>
        </View>
      ))}
    </ScrollView>
  );
}

/**
 * The space between the two columns is padding inside their 50%. As a margin it would make a row
 * wider than 100%, and the tiles would wrap into one column.
 */
const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', paddingHorizontal: 10 },
  column: { width: '50%', paddingHorizontal: 5, paddingVertical: 2 },
  tile: { ...tallCardStyle, justifyContent: 'center', gap: 15, padding: 15, marginBottom: 6 },
  icon: { opacity: 0.75 },
});
