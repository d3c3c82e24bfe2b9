/*
 * Shows one preview in the browser, or a list of all when the address names none. The name is kept
 * both in the address and in React state: pressing an entry updates both, and Back copies the
 * address into the state again.
 */
import { use, useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { colors, loadFonts, Text, Touchable, UiRoot } from '@/ui';
import { stories } from './registry';
import { LatestTap } from './taps';

const address = () => new URLSearchParams(location.search);

/**
 * Loaded once, outside the component, because `use` needs the same promise at each render.
 */
const fonts = loadFonts();

/**
 * Returns the name of the preview in the page's address, and a function that opens another preview. The
 * browser's Back button leads back to the list.
 */
function useNameInAddress() {
  const [name, setName] = useState(address().get('stories') ?? '');
  useEffect(() => {
    const read = () => setName(address().get('stories') ?? '');
    window.addEventListener('popstate', read);
    return () => window.removeEventListener('popstate', read);
  }, []);
  // `pushState` fires no `popstate` event, so the name must also be set here. 'Add controls'
  // becomes `Add%20controls` in the address and is decoded by `URLSearchParams`.
  const open = (next: string) => {
    history.pushState(null, '', `?stories=${encodeURIComponent(next)}`);
    setName(next);
  };
  return [name, open] as const;
}

export function Gallery() {
  use(fonts);
  const [name, open] = useNameInAddress();
  // Undefined for the empty name, which leads to the list.
  const Story = stories[name];
  return (
    <UiRoot>
      {Story ? (
        <ScrollView style={styles.ground} keyboardShouldPersistTaps="handled" key={name}>
          <Story />
        </ScrollView>
      ) : (
        <ScrollView style={styles.ground}>
          <View style={styles.list}>
            {Object.keys(stories).map(key => (
              <Touchable key={key} accessibilityLabel={`story-${key}`} onPress={() => open(key)}>
                <Text size={17}>{key}</Text>
              </Touchable>
            ))}
          </View>
        </ScrollView>
      )}
      <LatestTap />
    </UiRoot>
  );
}

const styles = StyleSheet.create({
  ground: { flex: 1, backgroundColor: colors.surface },
  list: { padding: 20, gap: 20 },
});
