import { StyleSheet, View } from 'react-native';
import { HomeSwitcherTitle } from '@/features/properties/HomeSwitcherTitle';
import { useRouteParams, useSetRouteParams } from '@/routes';
import { colors, HeaderWithDrawerButton } from '@/ui';
import { GroupBody } from './GroupBody';
import { GroupTabBar } from './GroupTabBar';
import { useHomeOfGroup } from './useHomeOfGroup';

/** The screen of a group. The tabs at the top lead to the other groups of its home. */
export function GroupScreen() {
  const { data: active } = useRouteParams('asset-group');
  const setParams = useSetRouteParams<'asset-group'>();
  const { groups } = useHomeOfGroup(active.id);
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

/** A header that shows the group's home. This can be another home than the selected one. */
export function GroupScreenHeader() {
  const { data } = useRouteParams('asset-group');
  const { home } = useHomeOfGroup(data.id);
  return <HeaderWithDrawerButton title={home && <HomeSwitcherTitle home={home} />} />;
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: colors.ground } });
