/*
 * Requests a group and shows it as a single list of rows, with a floating button for adding to it.
 * groupScreenRows builds the rows from the group, the home's data and the state of the sections.
 * Until the group is there, its items are taken from the home's answer. A press on a heading comes
 * back to useSections, whose new state leads to a new set of rows.
 */
import { useEffect, useState } from 'react';
import { FlatList, RefreshControl, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { offers } from '@/config';
import { logScreenView } from '@/device/analytics';
import type { SectionKey } from '@/features/files/sectionRows';
import { useRevealAddedContent } from '@/features/files/useRevealAddedContent';
import { useLoadedOrClose } from '@/features/items/useLoadedOrClose';
import type { Uuid } from '@/lib/ids';
import { navigateToRoute } from '@/routes';
import { setFlag, useAnswer, useFlag } from '@/state/shared';
import { isStillLoading } from '@/state/shownSlots';
import { useAutoRefetch } from '@/state/useAutoRefetch';
import { dispatch } from '@/store';
import { FloatingAddButton, useCardsPerRow, usePullToRefresh, useScrollToRow } from '@/ui';
import { GroupScreenRowView } from './GroupScreenRowView';
import { groupItemsFromHome, groupScreenRows } from './rows';

declare module '@/state' {
  interface Flags {
    /** The sections that the user has opened or closed. Shared by all groups. */
    fileGroups: Partial<Record<SectionKey, boolean>>;
  }
}

interface GroupBodyProps {
  id: Uuid;
  /** The name to show until the group is loaded. */
  name?: string | null;
}

/** What a group holds: its items, tasks and files. */
export function GroupBody({ id, name = '' }: GroupBodyProps) {
  const slot = useAnswer(['asset-group', id]);
  const group = slot?.data?.entity;
  const home = useAnswer('asset-groups')?.data?.property;
  const listed = home?.assetGroups?.find(other => other.id === id);
  useLoadedOrClose(slot, group, listed);
  const sections = useSections();
  const cardsPerRow = useCardsPerRow(15);
  const rows = groupScreenRows(
    {
      group,
      itemsFromHome: group ? undefined : groupItemsFromHome(home, id),
      isLoading: isStillLoading(slot),
      offersTasks: offers.maintenanceTasks,
      isOpen: sections.isOpen,
    },
    cardsPerRow,
  );

  const load = () => dispatch(['get-asset-group', { id }]);
  // Repeats the request instead of calling load, which is a new function on each render. With id
  // as the only dependency, it runs on mount and when the id changes.
  useEffect(() => dispatch(['get-asset-group', { id }]), [id]);
  useAutoRefetch(['asset-group', id], load);
  // Uses the name passed in, not the loaded one, so the arrival of the group doesn't log a second
  // view.
  useEffect(() => logScreenView(`Asset Group ${name}`), [name]);

  // Each row is wrapped in a View that is registered under the row's key. There,
  // collapsable={false} keeps Android from flattening the wrapper away, which would leave the ref
  // without a native view.
  const { list, refOf, scrollTo, onScrollToIndexFailed } = useScrollToRow(rows);
  useRevealAddedContent({
    groupUuid: id,
    open: section => sections.setOpen(section, true),
    scrollTo,
  });

  const refresh = usePullToRefresh(load);
  const { bottom } = useSafeAreaInsets();
  return (
    <View style={styles.body}>
      <FlatList
        ref={list}
        data={rows}
        keyExtractor={row => row.key}
        renderItem={({ item: row }) => (
          <View ref={refOf(row.key)} collapsable={false}>
            <GroupScreenRowView
              row={row}
              group={{ id, name: group?.name ?? name }}
              onToggle={sections.setOpen}
            />
          </View>
        )}
        windowSize={5}
        refreshControl={<RefreshControl {...refresh} />}
        onScrollToIndexFailed={onScrollToIndexFailed}
        contentContainerStyle={{ paddingBottom: bottom + 70 }}
      />
      <FloatingAddButton
        accessibilityLabel="asset-group-add-button"
        onPress={() => navigateToRoute('add', { groupId: id })}
      />
    </View>
  );
}

/**
 * At first, a section is open if it has entries, or if the user last left it open in another group. Once the
 * user has opened or closed a section here, it stays that way.
 */
function useSections() {
  const left = useFlag('fileGroups');
  // Choices made since this body was mounted. GroupScreen keys GroupBody by group id, so another
  // group starts with an empty record.
  const [own, setOwn] = useState<Partial<Record<SectionKey, boolean>>>({});
  return {
    // An own choice wins even if it is false, as ?? passes over only null and undefined. Without
    // one, 3 entries open the section even if the shared flag is false, and 0 entries open it only
    // if the flag is true.
    isOpen: (section: SectionKey, count: number) => own[section] ?? (count > 0 || left?.[section] === true),
    setOpen: (section: SectionKey, open: boolean) => {
      // The flag alone would not do: after closing a section with 3 entries, the count would open
      // it again.
      setOwn(before => ({ ...before, [section]: open }));
      setFlag(['fileGroups', section], open);
    },
  };
}

const styles = StyleSheet.create({ body: { flex: 1 } });
