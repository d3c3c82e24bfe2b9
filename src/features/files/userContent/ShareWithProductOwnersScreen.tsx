/*
 * Loads the item named in the route and offers a choice of forms for adding content to it. Each
 * row opens its form with the item's uuid and the editorId that this screen received. It also sets
 * viaChooser, which makes the form close this screen together with itself after a save.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { Item } from '@/backend';
import { WithItem } from '@/features/items/WithItem';
import { navigateToRoute, useRouteParams } from '@/routes';
import { colors, formWidthStyle, Picture, Text, Touchable } from '@/ui';
import { ShareWithOwnersHelpLink } from './pieces';

/**
 * Pairs of label and route. The const assertion keeps the route names as literal types, where a
 * plain array would widen them to string. The label also ends up in the accessibility label, so
 * rewording it changes both.
 */
const forms = [
  ['Add a Link', 'add-user-content-link'],
  ['Upload a File', 'add-user-content-file'],
  ['Write a Note', 'add-user-content-note'],
] as const;

/** Lets the user choose what to share with other users who own the same product: a link, a file or a note. */
export function ShareWithProductOwnersScreen() {
  return (
    <WithItem uuid={useRouteParams('add-user-content').item}>{item => <Chooser item={item} />}</WithItem>
  );
}

function Chooser({ item }: { item: Item }) {
  const { editorId } = useRouteParams('add-user-content');
  const { bottom } = useSafeAreaInsets();
  // Missing or empty names are dropped before joining: "A" and "Kettle" give "A Kettle", "Kettle"
  // alone gives "Kettle", and with neither the empty result falls back to "item".
  const product = [item.manufacturerName, item.tagName].filter(Boolean).join(' ') || 'item';
  return (
    <ScrollView contentContainerStyle={[styles.page, formWidthStyle, { paddingBottom: bottom + 15 }]}>
      <Text kind="probaSemiboldText" size={26} style={styles.question}>
        What would you like to add?
      </Text>
      <Text size={20}>
        Add a document, photo, video, webpage or note for you and other users who have this same {product}
      </Text>
      <ShareWithOwnersHelpLink size={20} />
      <View style={styles.rows}>
        {forms.map(([label, route]) => (
          <Touchable
            key={route}
            accessibilityLabel={`add-user-content-${label}`}
            onPress={() => navigateToRoute(route, { item: item.uuid, viaChooser: true, editorId })}
            style={styles.row}
          >
            <Text size={17}>{label}</Text>
            <Picture name="arrow-right" />
          </Touchable>
        ))}
      </View>
      <Text kind="probaLightText">
        Only add things in this section that you intend to share with other users. Anything added here is
        reviewed before being shared. In case it is deemed inappropriate to share it will stay visible in your
        account only.
      </Text>
    </ScrollView>
  );
}

/**
 * As page and rows both grow, the list of rows takes the spare height on a tall screen and pushes
 * the closing text to the bottom.
 */
const styles = StyleSheet.create({
  page: { flexGrow: 1, padding: 15 },
  question: { marginVertical: 15 },
  rows: { flexGrow: 1, marginBottom: 24 },
  row: {
    height: 53,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    borderBottomWidth: 1,
    borderColor: colors.outline,
  },
});
