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

/** Where the moves that are under way lead. Whoever comes back meanwhile may want the task where it was. */
const pendingMoves = new Map<Uuid, Place>();

/** Another home, group or item for a task: it moves there at once, or the editor takes the choice for its save. */
export function TaskPlaceScreen() {
  const params = useRouteParams('task-edit-parent');
  const isMove = !params.editorId;
  // The editor outlasts its task, and a copy whose place has gone needs another one.
  const task = useShownTask(params.task, isMove);
  const [target] = useState(() => (isMove ? pendingMoves.get(task.uuid) : undefined));
  // A move without an answer may have been made.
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

/** Two homes can have rooms of the same name: the question names the homes, too. */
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
