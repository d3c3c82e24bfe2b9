/*
 * Shows who has access to one home and leads on to the pages for a single member or a new one. The
 * route gives only the home's uuid; `WithHome` turns it into the home that the list needs. The
 * members are drawn directly from that home, with no copy kept here, and pulling the list down
 * dispatches `get-properties`.
 */
import { FlatList, RefreshControl, StyleSheet, View } from 'react-native';
import type { ListedProperty, PropertyAccess } from '@/backend';
import { WithHome } from '@/features/properties/WithHome';
import { goBack, navigateToRoute, useRouteParams } from '@/routes';
import { dispatch } from '@/store';
import {
  ButtonBar,
  borderBottomStyle,
  colors,
  Picture,
  PrimaryButton,
  SecondaryButton,
  SvgIcon,
  Text,
  Touchable,
  usePullToRefresh,
} from '@/ui';
import { accessBadges, memberName } from './accessTypes';

/** Lists everybody who has access to a home or was invited to it, including the owner. */
export function AccessListScreen() {
  const { home: uuid } = useRouteParams('property-access');
  return <WithHome uuid={uuid}>{home => <AccessList home={home} />}</WithHome>;
}

function AccessList({ home }: { home: ListedProperty }) {
  const refresh = usePullToRefresh(() => dispatch(['get-properties']));
  // Rows are keyed by the member's `uuid`, but the member page is opened with the home's `uuid`
  // and the member's `id`. Don't swap the two.
  return (
    <View style={styles.screen}>
      <FlatList
        data={home.propertyAccess}
        keyExtractor={member => member.uuid}
        renderItem={({ item }) => (
          <AccessRow
            member={item}
            onPress={() => navigateToRoute('property-access-member', { home: home.uuid, member: item.id })}
          />
        )}
        refreshControl={<RefreshControl {...refresh} />}
        style={styles.list}
      />
      <ButtonBar>
        <SecondaryButton
          isWhite
          content="ADD SHARED ACCESS MEMBER"
          accessibilityLabel="property-access-add-member"
          onPress={() => navigateToRoute('property-access-member-new', { home: home.uuid })}
        />
        <PrimaryButton content="DONE" onPress={goBack} />
      </ButtonBar>
    </View>
  );
}

function AccessRow({ member, onPress }: { member: PropertyAccess; onPress: () => void }) {
  // A missing share type is looked up as an empty string. If no badge is found, the row leaves out
  // both the dot and the label.
  const mark = accessBadges[member.shareType ?? ''];
  const name = memberName(member);
  // The icon before the arrow depends on status and type: a pending member gets the transfer
  // picture, and an accepted one the sharing icon unless it is the owner. An accepted owner, or
  // any other status, shows the arrow alone.
  return (
    <Touchable accessibilityLabel="property-access-array-list" onPress={onPress} style={styles.row}>
      <View style={styles.texts}>
        {name !== '' && (
          <Text kind="probaMediumText" size={20} numberOfLines={1}>
            {name}
          </Text>
        )}
        <Text kind="displayLightText" numberOfLines={1}>
          {member.recipientEmail}
        </Text>
        {mark && (
          <View style={styles.mark}>
            <View style={[styles.dot, { backgroundColor: mark.color }]} />
            <Text kind="probaMediumText" size={13} color={colors.secondaryText}>
              {mark.label}
            </Text>
          </View>
        )}
      </View>
      {member.status === 'pending' && <Picture name="property-transfer" />}
      {member.status === 'accepted' && member.shareType !== 'owner' && (
        <SvgIcon name="sharing-property-icon" width={20} height={20} />
      )}
      <Picture name="arrow-right-blue" />
    </Touchable>
  );
}

/**
 * The row height is fixed, so the texts in it are held to one line each. `texts` takes the width
 * that the icons leave.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.ground },
  list: { flex: 1 },
  row: {
    ...borderBottomStyle,
    height: 101,
    marginHorizontal: 15,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
  },
  texts: { flex: 1, gap: 4 },
  mark: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  dot: { width: 9, height: 9, borderRadius: 5 },
});
