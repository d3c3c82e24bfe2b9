/*
 * Shows a title with a name in it above a fixed list of problems. The name comes from the item in
 * the route or, without one, from a sample. Both paths end in the same Problems component, which
 * needs nothing but that name.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { assetDisplayName } from '@/features/items/names';
import { WithItem } from '@/features/items/WithItem';
import { useRouteParams } from '@/routes';
import { colors, Text } from '@/ui';
import { ArrowRow } from './ArrowRow';
import { Title } from './pieces';

/**
 * Each text is also the React key of its row, so no two may be the same.
 */
const guideProblems = ['Noisy', 'Leaking', 'Will no start'];
const sampleName = 'Refrigerator (Fridge)';

/**
 * Lists common problems of an item. The app has no guides for them, so no button opens this screen, only its
 * web address.
 */
export function ProblemsScreen() {
  const { item: uuid } = useRouteParams('asset-help-center-guides');
  // An address without an item still gives a complete page, and no item is loaded for it.
  if (!uuid) return <Problems name={sampleName} />;
  return <WithItem uuid={uuid}>{item => <Problems name={assetDisplayName(item)} />}</WithItem>;
}

const Problems = ({ name }: { name: string }) => (
  <ScrollView style={styles.page}>
    <View style={styles.title}>
      <Title text={`What's wrong with your ${name}?`} />
    </View>
    {guideProblems.map(problem => (
      <ArrowRow key={problem}>
        <Text size={18}>{problem}</Text>
      </ArrowRow>
    ))}
    <ArrowRow>
      <Text kind="probaSemiboldText" size={18}>
        I don't know. Help!
      </Text>
    </ArrowRow>
  </ScrollView>
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.ground },
  title: { marginHorizontal: 15, marginTop: 40, marginBottom: 35 },
});
