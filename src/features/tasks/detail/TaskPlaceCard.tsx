import { StyleSheet, View } from 'react-native';
import type { KnownTask } from '@/backend';
import { offers } from '@/config';
import { navigateToAsset, navigateToRoute, resetToHome } from '@/routes';
import type { Place } from '@/state/places';
import { dispatch, readSub, useSub } from '@/store';
import { colors, RemoteImage, shadowCardStyle, Text, Touchable } from '@/ui';
import { groupPicture, homePicture, taskPlaceImage } from '../pictures';
import { placeTitle } from '../task';

/** Shows the item, group or home that the task belongs to. A tap opens it. */
export function TaskPlaceCard({ task, place }: { task: KnownTask; place: Place }) {
  const picture = { item: taskPlaceImage(task), group: groupPicture(place.name), property: homePicture() }[
    place.kind
  ];
  const shown = useSub('shown-property');
  // Some editions of the app are for a single home and have no list of homes. If the user opened another home
  // there, they could not return.
  const canOpen = place.kind !== 'property' || offers.severalHomes || place.uuid === shown?.uuid;
  return (
    <View>
      <Caption text="TASK DUE FOR" />
      <Touchable disabled={!canOpen} onPress={() => open(place)} style={styles.card}>
        <View style={styles.picture}>
          {picture ? <RemoteImage source={picture} width={52} height={52} /> : null}
        </View>
        <Text kind="probaMediumText" size={16} numberOfLines={1} style={styles.title}>
          {placeTitle(place)}
        </Text>
      </Touchable>
    </View>
  );
}

export const Caption = ({ text }: { text: string }) => (
  <Text kind="probaSemiboldText" size={10} color={colors.secondaryText} style={styles.caption}>
    {text}
  </Text>
);

function open({ kind, uuid, name }: Place): void {
  if (kind === 'item') {
    navigateToAsset(uuid);
    return;
  }
  // The task may belong to another home than the one shown, for example if the search has found it.
  const home = readSub('surroundings', uuid)?.home ?? (kind === 'property' ? { uuid } : undefined);
  const isElsewhere = home && home.uuid !== readSub('shown-property')?.uuid;
  if (isElsewhere && offers.severalHomes) dispatch(['select-property', home, true]);
  if (kind === 'group') navigateToRoute('asset-group', { data: { id: uuid, name } });
  else resetToHome();
}

const styles = StyleSheet.create({
  caption: { marginBottom: 8, letterSpacing: 1 },
  card: {
    ...shadowCardStyle,
    height: 60,
    paddingHorizontal: 10,
    gap: 12,
    flexDirection: 'row',
    alignItems: 'center',
  },
  picture: { width: 52, height: 52 },
  title: { flex: 1 },
});
