import { StyleSheet, View } from 'react-native';
import { useRouteParams, useSetRouteParams } from '@/routes';
import { useAnswer } from '@/state/generic';
import { colors } from '@/ui';
import { GroupBody } from './GroupBody';
import { GroupTabBar } from './GroupTabBar';

/** A group of the home, under tabs that lead to the others. */
export function GroupScreen() {
  const { data: active } = useRouteParams('asset-group');
  const setParams = useSetRouteParams<'asset-group'>();
  const groups = useAnswer('asset-groups')?.data?.property?.assetGroups ?? [];
  return (
    <View style={styles.screen}>
      <GroupTabBar
        groups={groups}
        activeId={active.id}
        onSelect={({ id, name }) => setParams({ data: { id, name } })}
      />
      <GroupBody key={active.id} id={active.id} name={active.name} />
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: colors.ground } });
