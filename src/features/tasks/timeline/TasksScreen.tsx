/*
 * Shows a home's tasks in short form: a search field on top, then up to three past-due cards, up
 * to three upcoming cards and a link for the completed tasks. Three store subscriptions deliver
 * the tasks by type, and the same search text narrows them before anything is counted or drawn.
 * The counts and the placeholder therefore describe the matches, not all tasks. Every link passes
 * the search text on to the full list.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { TimelineTask } from '@/backend';
import { navigateToRoute } from '@/routes';
import { useSub } from '@/store';
import { colors, DashedAddButton, SearchField, Text } from '@/ui';
import type { TimelineType } from '../events';
import { homePicture, taskPlaceImage } from '../pictures';
import { useToday } from '../useToday';
import { datedFirst, filterTasksByText, taskSectionTitles } from './grouping';
import {
  TaskListLinkRow,
  TaskListPlaceholder,
  TimelineCard,
  TimelineHeader,
  useTimelineRefreshControl,
} from './pieces';

/**
 * Shows the first few tasks that are past due, and the first few that are up next. Links open the full lists.
 * For completed tasks, there is only a link.
 */
export function TasksScreen() {
  const [search, setSearch] = useState('');
  // The start of the day is an argument of the three subscriptions below, so a task can move from
  // one section to another at midnight while the screen stays open.
  const today = useToday();
  const due = filterTasksByText(search, useSub('tasks-timeline-by-type', 'due', today));
  const next = filterTasksByText(search, useSub('tasks-timeline-by-type', 'next', today));
  const completed = filterTasksByText(search, useSub('tasks-timeline-by-type', 'completed', today));
  const refreshControl = useTimelineRefreshControl();
  const { bottom } = useSafeAreaInsets();
  return (
    <View style={styles.screen}>
      <TimelineHeader title="TASKS" />
      <View style={styles.top}>
        <DashedAddButton
          text="ADD A TASK"
          onPress={() => navigateToRoute('task-edit', { backOnSave: true })}
        />
        <SearchField value={search} onChangeText={setSearch} placeholder="SEARCH" />
      </View>
      <ScrollView
        refreshControl={refreshControl}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={{ paddingBottom: bottom + 15 }}
      >
        {due.length + next.length + completed.length === 0 && <TaskListPlaceholder search={search} />}
        <Section type="due" tasks={due} search={search} />
        <Section type="next" tasks={datedFirst(next)} search={search} />
        {completed.length > 0 && (
          <TaskListLinkRow
            title="Completed tasks"
            count={completed.length}
            onPress={() => showAll('completed', search)}
          />
        )}
      </ScrollView>
    </View>
  );
}

/**
 * The search text goes along as a route parameter, because it lives in this screen's own state.
 */
const showAll = (type: TimelineType, search: string) =>
  navigateToRoute('tasks-list-group-by-dates', { type, search });
const shownCount = 3;

interface SectionProps {
  type: TimelineType;
  tasks: readonly TimelineTask[];
  search: string;
}

/**
 * The order of `tasks` decides which ones get a card, as only the first `shownCount` do. The
 * caller puts dated tasks first for that reason. With 5 matches there are 3 cards and a "View all"
 * link with the count 5; with exactly 3 there is no link.
 */
function Section({ type, tasks, search }: SectionProps) {
  if (tasks.length === 0) return null;
  const heading = taskSectionTitles[type];
  return (
    <View>
      <View style={styles.cards}>
        <Text kind="probaBoldText" size={14} role="heading" style={styles.heading}>
          {heading}
        </Text>
        {tasks.slice(0, shownCount).map(task => (
          <TimelineCard
            key={task.uuid}
            task={task}
            heading={heading}
            image={task.asset || task.group ? taskPlaceImage(task) : homePicture()}
          />
        ))}
      </View>
      {tasks.length > shownCount && (
        <TaskListLinkRow title="View all" count={tasks.length} onPress={() => showAll(type, search)} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.ground },
  top: { padding: 15, gap: 15, backgroundColor: colors.surface },
  cards: { paddingHorizontal: 15 },
  heading: { marginTop: 20, marginBottom: 12 },
});
