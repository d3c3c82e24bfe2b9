import { useEffect, useEffectEvent, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { currentNameOfPlace } from '@/features/properties/currentNameOfPlace';
import { navigateToRoute, useRouteParams, useSetRouteParams } from '@/routes';
import { useAnswer } from '@/state/shared';
import { isStillLoading } from '@/state/shownSlots';
import { useAutoRefetch } from '@/state/useAutoRefetch';
import { dispatch, useSub } from '@/store';
import { Confetti, colors, IconButton, NotLoaded, ScreenHeader, Text } from '@/ui';
import { DeleteTaskDialog } from '../DeleteTaskDialog';
import { isCompletedForGood } from '../rules';
import { TaskMenu } from '../TaskMenu';
import { isFullyLoaded, placeOfTask } from '../task';
import { useShownTask } from '../useShownTask';
import { TaskButtons } from './TaskButtons';
import { TaskFacts } from './TaskFacts';
import { TaskPlaceCard } from './TaskPlaceCard';
import { Instructions, PartsNeeded } from './TaskSections';

/** Shows one task: its item, group or home, its dates, and the parts and instructions that it needs. */
export function TaskScreen() {
  const { task, place, findAProLink, isLoading, load } = useOpenedTask();
  const [dialog, setDialog] = useState<'menu' | 'delete'>();
  const [isCelebrating, setCelebrating] = useState(false);
  const closeDialog = () => setDialog(undefined);
  const { bottom } = useSafeAreaInsets();
  return (
    <View style={styles.screen}>
      <ScreenHeader
        title="TASK"
        right={
          task.isCurated ? undefined : (
            <IconButton
              icon="icon-menu-assetdetail"
              accessibilityLabel="open-task-edit"
              onPress={() => setDialog('menu')}
            />
          )
        }
      />
      <ScrollView contentContainerStyle={{ paddingBottom: bottom + 15 }}>
        <View style={styles.page}>
          <TaskPlaceCard task={task} place={place} />
          <View style={styles.texts}>
            <Text kind="probaSemiboldText" size={24} role="heading">
              {task.title}
            </Text>
            {task.description ? <Text>{task.description}</Text> : null}
          </View>
          <TaskButtons
            task={task}
            place={place}
            findAProLink={findAProLink}
            onCompleted={() => setCelebrating(true)}
          />
          <TaskFacts task={task} />
        </View>
        {isFullyLoaded(task) || isLoading ? (
          <>
            {place.kind === 'item' && <PartsNeeded task={task} place={place} />}
            <Instructions task={task} />
          </>
        ) : (
          <NotLoaded what="task" onRetry={load} />
        )}
      </ScrollView>
      {isCelebrating && <Confetti onAnimationFinished={() => setCelebrating(false)} />}
      {dialog === 'menu' && (
        <TaskMenu
          onEdit={isCompletedForGood(task) ? undefined : () => navigateToRoute('task-edit', { task, place })}
          onMove={() => navigateToRoute('task-edit-parent', { task, place })}
          onDuplicate={() => navigateToRoute('task-edit', { task, place, duplicate: true, findAProLink })}
          onDelete={() => setDialog('delete')}
          onClose={closeDialog}
        />
      )}
      {dialog === 'delete' && <DeleteTaskDialog task={task} place={place} onClose={closeDialog} />}
    </View>
  );
}

/** Returns the task. Until it is loaded, this is the version that the previous screen showed. */
function useOpenedTask() {
  const params = useRouteParams('task-detail');
  const task = useShownTask(params.data);
  const taskPlace = placeOfTask(task) ?? params.place;
  // If the user renames the item, the task still contains the old name. So look up the current name.
  const surroundings = useSub('surroundings', taskPlace.uuid);
  const place = { ...taskPlace, name: currentNameOfPlace(taskPlace.kind, surroundings) || taskPlace.name };
  const isPlaced = (place.kind === 'item' ? surroundings?.item : surroundings) !== undefined;

  const load = () => dispatch(['get-task', { task, place: params.place }]);
  const reload = useEffectEvent((_isPlaced: boolean) => load());
  // Load the task now, and again if its item, group or home disappears from the loaded data. The task may
  // then have been deleted, too, or moved.
  useEffect(() => reload(isPlaced), [isPlaced]);
  const slot = useAnswer(['task', task.uuid]);
  useAutoRefetch(['task', task.uuid], load);

  // After a move, put the new place into the route. If the user reloads the page in a browser, the backend
  // needs the place to find the task.
  const setParams = useSetRouteParams<'task-detail'>();
  const updateRouteParams = useEffectEvent(() => setParams({ data: task, place, findAProLink: undefined }));
  const isMoved = place.uuid !== params.place.uuid;
  useEffect(() => {
    if (isMoved) updateRouteParams();
  }, [isMoved]);

  return { task, place, findAProLink: params.findAProLink, isLoading: isStillLoading(slot), load };
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.ground },
  page: { paddingHorizontal: 15, paddingTop: 20, gap: 20 },
  texts: { gap: 8 },
});
