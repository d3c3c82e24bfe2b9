import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { currentNameOfPlace } from '@/features/properties/currentNameOfPlace';
import { placeOfHome } from '@/features/properties/names';
import { PlacePicker } from '@/features/properties/PlacePicker';
import type { Uuid } from '@/lib/ids';
import { useCloseScreen, useRouteParams } from '@/routes';
import { useEdits } from '@/state/formEdits';
import type { Place, Surroundings } from '@/state/places';
import { useSub } from '@/store';
import { ClosablePromptModal } from '@/ui';
import { editTask, useTaskSave } from '../changes';
import { placeOfTask, placeTitle } from '../task';
import { useShownTask } from '../useShownTask';
import { taskFormName } from './useTaskForm';

/**
 * The new place of each task whose move is still being saved. The user may open this screen again before that
 * is done, to move the task back.
 */
const pendingMoves = new Map<Uuid, Place>();

/**
 * Lets the user pick another home, group or item for a task. Moves the task at once, or returns the choice to
 * the open editor, which saves it later.
 */
export function TaskPlaceScreen() {
  const params = useRouteParams('task-edit-parent');
  const isMove = !params.editorId;
  // If the task is deleted, this screen closes, unless it was opened from an editor. The editor stays open,
  // and if the user is making a copy of the task, they can still choose a place for the copy.
  const task = useShownTask(params.task, isMove);
  const [target] = useState(() => (isMove ? pendingMoves.get(task.uuid) : undefined));
  // An earlier move may still be running, or have succeeded without an answer. So the place that this screen
  // was opened with may be out of date.
  const place = target ?? ((isMove && placeOfTask(task)) || params.place);
  const { edit } = useEdits(taskFormName(params), { place });
  const surroundings = useSub('surroundings', place.uuid);
  const [candidate, setCandidate] = useState<{ place: Place; surroundings: Surroundings }>();
  const [checked, setChecked] = useState<Place>();
  const [hasFailed, setFailed] = useState(false);
  const { isSaving, save } = useTaskSave('was not moved.', task);
  const closeScreen = useCloseScreen();

  async function apply(to: Place) {
    setCandidate(undefined);
    setChecked(to);
    if (!isMove) {
      edit({ place: to });
      return closeScreen();
    }
    pendingMoves.set(task.uuid, to);
    const isMoved = await save(() => editTask(task, place, () => ({}), to));
    if (pendingMoves.get(task.uuid) === to) pendingMoves.delete(task.uuid);
    if (isMoved) return closeScreen();
    setChecked(undefined);
    setFailed(true);
  }

  const [verb, doing] = params.duplicate ? ['copy', 'Copying'] : ['move', 'Moving'];
  const hasAttachments = Boolean(task.products?.length || task.contents?.length);
  return (
    <View style={[styles.screen, isSaving && styles.waiting]}>
      <PlacePicker
        current={(checked ?? place).uuid}
        onChoose={(to, newSurroundings) => {
          if (hasFailed || target || to.uuid !== place.uuid)
            setCandidate({ place: to, surroundings: newSurroundings });
        }}
      />
      {candidate && (
        <ClosablePromptModal
          title={`Are you sure you want to ${verb} this task from ${nameOf(place, surroundings, candidate.surroundings)} to ${nameOf(candidate.place, candidate.surroundings, surroundings)}?`}
          subtitle={
            hasAttachments ? `${doing} a task will remove any attached parts, documents or videos` : undefined
          }
          submitText={verb.toUpperCase()}
          onClose={() => setCandidate(undefined)}
          onSubmit={() => apply(candidate.place)}
        />
      )}
    </View>
  );
}

/**
 * The place's name in the confirmation dialog. If the task moves to another home, the name includes the home,
 * as both homes can have a group of the same name.
 */
function nameOf(
  place: Place,
  ownSurroundings: Surroundings | undefined,
  otherSurroundings: Surroundings | undefined,
): string {
  const name = currentNameOfPlace(place.kind, ownSurroundings) || placeTitle(place);
  const isSameHome =
    !ownSurroundings || !otherSurroundings || ownSurroundings.home.uuid === otherSurroundings.home.uuid;
  return isSameHome || place.kind === 'property'
    ? name
    : `${name} in ${placeTitle(placeOfHome(ownSurroundings.home))}`;
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  waiting: { pointerEvents: 'none', opacity: 0.5 },
});
