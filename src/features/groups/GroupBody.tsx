import { useEffect, useRef, useState } from 'react';
import { FlatList, type FlatListProps, RefreshControl, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { offers } from '@/config';
import { logScreenView } from '@/device/analytics';
import { useAddedContent } from '@/features/files/useAddedContent';
import type { Uuid } from '@/lib/ids';
import { navigateToRoute } from '@/routes';
import { useAnswer, useFlag } from '@/state/generic';
import { useFreshAnswer } from '@/state/useFreshAnswer';
import { dispatch } from '@/store';
import { FloatingAddButton, useCardsPerRow, usePullToRefresh } from '@/ui';
import { GroupRowView } from './GroupRowView';
import { type GroupRow, type GroupSectionKey, groupRows } from './rows';

declare module '@/state' {
  interface Flags {
    /** Sections that the user opened or closed, for all groups alike. */
    fileGroups: Partial<Record<GroupSectionKey, boolean>>;
  }
}

interface GroupBodyProps {
  id: Uuid;
  /** Known before the group is loaded. */
  name?: string | null;
}

/** What a group holds: its items, tasks and files. */
export function GroupBody({ id, name = '' }: GroupBodyProps) {
  const slot = useAnswer(['asset-group', id]);
  const group = slot?.data?.entity;
  const sections = useSections();
  const cardsPerRow = useCardsPerRow(15);
  const rows = groupRows(
    {
      group,
      isLoading: slot?.loading !== false,
      offersTasks: offers.maintenanceTasks,
      isOpen: sections.isOpen,
    },
    cardsPerRow,
  );

  const load = () => dispatch(['get-asset-group', { id }]);
  useEffect(() => dispatch(['get-asset-group', { id }]), [id]);
  useFreshAnswer(slot, load);
  useEffect(() => logScreenView(`Asset Group ${name}`), [name]);

  const { list, scrollTo, onScrollToIndexFailed } = useScrollToRow(rows);
  useAddedContent({
    groupUuid: id,
    countOf: section =>
      rows.reduce((n, row) => (row.type === 'heading' && row.section === section ? row.count : n), 0),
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
          <GroupRowView row={row} group={{ id, name: group?.name ?? name }} onToggle={sections.setOpen} />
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

/** What holds something is open at first, and stays as the user leaves it. */
function useSections() {
  const left = useFlag('fileGroups');
  const [own, setOwn] = useState<Partial<Record<GroupSectionKey, boolean>>>({});
  return {
    isOpen: (section: GroupSectionKey, count: number) =>
      own[section] ?? (count > 0 || left?.[section] === true),
    setOpen: (section: GroupSectionKey, open: boolean) => {
      setOwn(before => ({ ...before, [section]: open }));
      dispatch(['toggle', ['fileGroups', section], open]);
    },
  };
}

/** Brings a row to the top. */
function useScrollToRow(rows: readonly GroupRow[]) {
  const list = useRef<FlatList<GroupRow>>(null);
  const scrollTo = (key: GroupRow['key']) => {
    const index = rows.findIndex(row => row.key === key);
    if (index >= 0) list.current?.scrollToIndex({ index });
  };
  // Rows far below were never drawn, so nobody knows where they are: go near, draw, try again.
  const onScrollToIndexFailed: FlatListProps<GroupRow>['onScrollToIndexFailed'] = info => {
    list.current?.scrollToOffset({ offset: info.index * info.averageItemLength, animated: false });
    const key = rows[info.index]?.key;
    if (key) setTimeout(() => scrollTo(key), 100);
  };
  return { list, scrollTo, onScrollToIndexFailed };
}

const styles = StyleSheet.create({ body: { flex: 1 } });
