import { use, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { colors, loadFonts, Text, Touchable, UiRoot } from '@/ui';
import { stories } from './registry';

const address = () => new URLSearchParams(globalThis.location?.search);
export const isGalleryAsked = () => address().has('stories');

const fonts = loadFonts();

export function Gallery() {
  use(fonts);
  const [name, setName] = useState(address().get('stories') ?? '');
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
              <Touchable key={key} onPress={() => setName(key)}>
                <Text size={17}>{key}</Text>
              </Touchable>
            ))}
          </View>
        </ScrollView>
      )}
    </UiRoot>
  );
}

const styles = StyleSheet.create({
  ground: { flex: 1, backgroundColor: colors.surface },
  list: { padding: 20, gap: 20 },
});
