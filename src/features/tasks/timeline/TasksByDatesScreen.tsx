/*
 * Turns the home's tasks into one flat array of year, month and task rows, which a single FlatList
 * renders. The route parameters choose the type and the year, while the search text and the closed
 * months are local state. Each render filters the tasks, groups them and builds the rows again, so
 * typing or closing a month needs no other update. A tap on a year pushes this same route with
 * that year and the current search text.
 */
import { useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { TimelineTask } from '@/backend';
import { today } from '@/lib/dates';
import { pushRoute, useRouteParams } from '@/routes';
import { useSub } from '@/store';
import { AccordionHeading, colors, SearchField } from '@/ui';
import { taskPlaceImage } from '../pictures';
import { useToday } from '../useToday';
import { filterTasksByText, taskSectionTitles, tasksByYear } from './grouping';
import {
  TaskListLinkRow,
  TaskListPlaceholder,
  TimelineCard,
  TimelineHeader,
  useTimelineRefreshControl,
} from './pieces';

/**
 * FlatList uses `key` to identify a row. For years and months it is also the title, and for months
 * the key in `closed`.
 */
type Row = { key: string } & (
  | { kind: 'year'; count: number }
  | { kind: 'month'; count: number; isOpen: boolean }
  | { kind: 'task'; task: TimelineTask; heading: string }
);

/**
 * Shows the tasks of one type (past due, up next or completed) in one year, by month. The screen for the
 * current year also links to the other years.
 */
export function TasksByDatesScreen() {
  const { type, selectedYear, search: searched } = useRouteParams('tasks-list-group-by-dates');
  // In the browser this parameter is read from the address, where the text "true" becomes a boolean.
  const [search, setSearch] = useState(String(searched ?? ''));
  const day = useToday();
  const thisYear = today(day).year;
  // A heading without an entry counts as open, so months start open.
  const [closed, setClosed] = useState<Record<string, boolean>>({});
  const tasks = filterTasksByText(search, useSub('tasks-timeline-by-type', type, day));
  const refreshControl = useTimelineRefreshControl();
  const { bottom } = useSafeAreaInsets();

  const rows = tasksByYear(tasks, type, thisYear).flatMap(({ year, count, months }): Row[] => {
    // `selectedYear` can be text, hence `Number`. In 2024 without a selected year, 2023 becomes a
    // link row; with "2023" selected, 2023 shows its months and other years give no rows.
    if (year !== Number(selectedYear ?? thisYear))
      return selectedYear ? [] : [{ kind: 'year', key: String(year), count }];
    // A closed month keeps its heading and full count, and loses only its task rows.
    return months.flatMap(({ heading, tasks }): Row[] => [
      { kind: 'month', key: heading, count: tasks.length, isOpen: !closed[heading] },
      ...(closed[heading] ? [] : tasks).map((task): Row => ({ kind: 'task', key: task.uuid, task, heading })),
    ]);
  });

  function rowView(row: Row) {
    switch (row.kind) {
      case 'year':
        return (
          <TaskListLinkRow
            title={row.key}
            count={row.count}
            onPress={() => pushRoute('tasks-list-group-by-dates', { type, selectedYear: row.key, search })}
          />
        );
      case 'month':
        // The tap stores the old `isOpen` as the new closed flag: an open month stores true and
        // closes, a closed one stores false and opens.
        return (
          <AccordionHeading
            title={row.key}
            count={row.count}
            isOpen={row.isOpen}
            accessibilityLabel={`expandable-comp-header-${row.key}`}
            onPress={() => setClosed(before => ({ ...before, [row.key]: row.isOpen }))}
          />
        );
      case 'task':
        return (
          <TimelineCard
            task={row.task}
            heading={row.heading}
            image={taskPlaceImage(row.task)}
            showsCompletion={type === 'completed'}
            style={styles.card}
          />
        );
    }
  }

  // The list stays mounted when there are no rows, which keeps its refresh control in place below
  // the placeholder.
  return (
    <View style={styles.screen}>
      <TimelineHeader title={[taskSectionTitles[type], selectedYear].join(' ').trim()} />
      <View style={styles.top}>
        <SearchField value={search} onChangeText={setSearch} placeholder="SEARCH" />
      </View>
      {rows.length === 0 && <TaskListPlaceholder search={search} />}
      <FlatList
        data={rows}
        renderItem={({ item }) => rowView(item)}
        initialNumToRender={14}
        windowSize={5}
        refreshControl={refreshControl}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={{ paddingBottom: bottom + 15 }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.ground },
  top: { padding: 15, backgroundColor: colors.surface },
  card: { marginHorizontal: 15 },
});
