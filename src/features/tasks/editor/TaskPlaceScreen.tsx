import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { perSession } from '@/backend';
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
 * The new place of each task whose move is still being saved. If the user opens this screen again in the
 * meantime, the new place is marked as the current one.
 */
const pendingMoves = perSession(new Map<Uuid, Place>());

/**
 * Lets the user pick another home, group or item for a task. If the screen was opened from the task's menu,
 * this moves the task at once. If it was opened from the editor, only the form changes.
 */
export function TaskPlaceScreen() {
  const params = useRouteParams('task-edit-parent');
  const isMove = !params.editorId;
  // If another member deletes the task, there is nothing left to move, and this screen closes. But if it was
  // opened from the editor, it stays open: the user may be choosing a place for a copy of the task.
  const task = useShownTask(params.task, isMove);
  const [target] = useState(() => (isMove ? pendingMoves.get(task.uuid) : undefined));
  // After an earlier move, `params.place` may be out of date. So use it only if nothing newer is known.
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
 * The place's name in the confirmation dialog, such as "Kitchen". If the task moves to another home, the name
 * is "Kitchen in My home", as both homes may have a kitchen.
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
