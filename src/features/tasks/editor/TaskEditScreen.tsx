import { randomUUID } from 'expo-crypto';
import { useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { KnownTask } from '@/backend';
import { revealAddedContent } from '@/features/files/addedContent';
import { useFileAdded } from '@/features/files/useFileAdded';
import { explainIfTargetDeleted } from '@/features/properties/explainIfDeleted';
import { placeOfHome, propertyDisplayName } from '@/features/properties/names';
import { ReadOnlyHomeNotice } from '@/features/properties/ReadOnlyHomeNotice';
import { useHomeOfForm } from '@/features/properties/useHomeOfForm';
import {
  goBack,
  replaceCurrentRoute,
  replaceSteps,
  useCloseScreen,
  useIfOnTop,
  useRouteParams,
} from '@/routes';
import type { Place } from '@/state/places';
import { useAnswer } from '@/state/shared';
import { useLoaded } from '@/state/useLoaded';
import { useRecordForm } from '@/state/useRecordForm';
import { useVisit } from '@/state/visit';
import { dispatch, readSub, useSub } from '@/store';
import {
  colors,
  FocusHighlightTextField,
  FormScrollView,
  Pending,
  PrimaryButton,
  SecondaryButton,
  useFormFields,
} from '@/ui';
import { createTask, editTask, saveQueueOfTask } from '../changes';
import { DeleteTaskDialog } from '../DeleteTaskDialog';
import { isFullyLoaded, placeOfTask } from '../task';
import { addLateFilesToTask, wasSaveTapped } from './addLateFilesToTask';
import { entryFields, formToTaskInput, taskToFormFields, taskValuesOf } from './form';
import { TaskChoiceRows } from './TaskChoiceRows';
import { taskFormName, useInitialTaskFields } from './useTaskForm';

/**
 * Creates, copies or edits a task. A new task belongs to the home that is shown, unless the previous screen
 * has named another place.
 */
export function TaskEditScreen() {
  const params = useRouteParams('task-edit');
  // Don't use `useShownTask` here. It closes the screen if another member deletes the task, and the user
  // would lose what they have typed.
  const task = useSub('shown-task', params.task?.uuid) ?? params.task;
  const home = useHomeOfForm(params.place?.uuid);
  const key = ['task', task?.uuid ?? ''] as const;
  const slot = useAnswer(key);
  const taskPlace = task && placeOfTask(task);
  const isMoved = taskPlace && taskPlace.uuid !== params.place?.uuid;
  const place = isMoved ? taskPlace : (params.place ?? (home && placeOfHome(home)));
  const isPartial = task !== undefined && !isFullyLoaded(task);
  const load = () => {
    if (task && place) dispatch(['get-task', { task, place }]);
  };
  // Don't load the task again if the screen below the editor is still loading it.
  const { isLoading } = useLoaded(key, load, { refetchOnOpen: isPartial && !slot?.loading });
  if (!place) return null;
  if (isPartial) return <Pending isLoading={isLoading} what="task" onRetry={load} />;
  return <Editor task={task} place={place} home={home} />;
}

interface EditorProps {
  task: KnownTask | undefined;
  place: Place;
  /** The home that the editor was opened for. */
  home: ReturnType<typeof useHomeOfForm>;
}

function Editor({ task, place, home }: EditorProps) {
  const {
    duplicate,
    backOnSave,
    findAProLink,
    isListedBelow,
    editorId: reloaded,
  } = useRouteParams('task-edit');
  // The browser's Forward button can reopen an editor that has already saved its task. The form then needs a
  // new id, because files that are added under the old id go to the saved task.
  const [editorId] = useState(() => (reloaded && !wasSaveTapped(reloaded) ? reloaded : randomUUID()));
  const opened = { editorId, task, duplicate };
  const edited = duplicate ? undefined : task;
  const { formValues, edit, isSaving, submit } = useRecordForm(
    taskFormName(opened),
    { ...useInitialTaskFields(opened), place },
    'The task was not saved.',
    edited ? saveQueueOfTask(edited) : null,
  );
  const { title, description, place: chosen } = formValues;
  const [titleError, setTitleError] = useState<string>();
  const [isAskingToDelete, setAskingToDelete] = useState(false);
  const { fields } = useFormFields<'title' | 'description'>();
  const closeScreen = useCloseScreen();
  const ifOnTop = useIfOnTop();
  const { bottom } = useSafeAreaInsets();
  const visit = useVisit();
  useFileAdded(({ file, others = [], editorId: addedFrom }) => {
    if (addedFrom === editorId && !wasSaveTapped(editorId)) edit(entryFields('contents', [file, ...others]));
  });

  function showNew(data: KnownTask) {
    if (isListedBelow && chosen === place) ifOnTop(() => revealAddedContent('tasks', place));
    if (backOnSave) return closeScreen();
    const params = {
      data,
      place: chosen,
      findAProLink: chosen.uuid === place.uuid ? findAProLink : undefined,
    };
    const openNewTask = () =>
      duplicate
        ? replaceSteps(['task-detail', 'task-edit'], 'task-detail', params)
        : replaceCurrentRoute('task-detail', params);
    // If the user has already opened another screen, don't open the task. But close the editor all the same:
    // if the user came back to it, a second tap on SAVE would create a second task.
    ifOnTop(openNewTask, closeScreen);
  }

  /**
   * Called if the user adds a task to a home, group or item that was deleted. Returns a hint for the user. In
   * the editor of a copy, the user can choose another place. The editor of a new task has no field for this,
   * so the form switches to a home that still exists.
   */
  function switchToShownHome(): string {
    if (task) return 'Please choose another place.';
    const next = readSub('surroundings', home?.uuid)?.home ?? readSub('shown-property');
    if (!next) return '';
    edit({ place: placeOfHome(next) });
    return `Tap SAVE to add the task to ${propertyDisplayName(next)} instead.`;
  }

  function save() {
    setTitleError(title.trim() ? undefined : 'Title is required.');
    // Focusing the title field also scrolls to it: on a small phone it may be out of view.
    if (!title.trim()) return fields.focus('title');
    Keyboard.dismiss();
    const notSaved = `The task "${title.trim()}" was not saved.`;
    let saved: KnownTask | undefined;
    const end = submit(
      async ({ place: to, ...changes }) => {
        const inputOf = (now: KnownTask) => formToTaskInput({ ...taskToFormFields(now), ...changes }, now);
        saved = await (edited ? editTask(edited, place, inputOf, to) : create());
        return saved;
      },
      edited ? closeScreen : showNew,
      notSaved,
    );
    addLateFilesToTask(editorId, {
      task: end.then(() => saved),
      place: chosen,
      returnFilesToForm: files => visit.current && edit(entryFields('contents', files)),
    });
  }

  function create(): Promise<KnownTask> {
    const input = formToTaskInput(formValues, task);
    const creation = createTask(duplicate ? { ...input, uuid: null } : input, chosen, visit);
    const homeOfChosen = readSub('surroundings', chosen.uuid)?.home ?? home;
    return explainIfTargetDeleted(chosen, homeOfChosen, creation, visit, switchToShownHome);
  }

  return (
    <View style={styles.screen}>
      <FormScrollView contentContainerStyle={{ paddingBottom: bottom + 15 }}>
        <ReadOnlyHomeNotice place={edited ? place : chosen} />
        <FocusHighlightTextField
          {...fields.propsOf('title', 'description')}
          label="TITLE"
          accessibilityLabel="edit-file-input-title"
          value={title}
          error={titleError}
          onChangeText={text => edit({ title: text })}
        />
        <FocusHighlightTextField
          {...fields.propsOf('description')}
          label="DESCRIPTION"
          accessibilityLabel="edit-file-input-description"
          multiline
          optional
          value={description}
          onChangeText={text => edit({ description: text })}
          returnKeyType="done"
          submitBehavior="blurAndSubmit"
        />
        <TaskChoiceRows
          opened={opened}
          values={taskValuesOf(formValues)}
          onChoose={edit}
          place={chosen}
          disabled={isSaving}
        />
        <View style={styles.buttons}>
          <SecondaryButton
            content={edited ? 'DELETE' : 'CANCEL'}
            accessibilityLabel={edited ? 'task-edit-delete' : 'task-edit-cancel'}
            disabled={isSaving}
            onPress={() => (edited ? setAskingToDelete(true) : goBack())}
          />
          <PrimaryButton
            content={isSaving ? 'SAVING...' : duplicate ? 'DUPLICATE' : 'SAVE'}
            accessibilityLabel={edited ? 'task-edit-update' : 'task-edit-create'}
            disabled={isSaving}
            onPress={save}
          />
        </View>
      </FormScrollView>
      {edited && isAskingToDelete && (
        <DeleteTaskDialog
          task={edited}
          place={place}
          onClose={() => setAskingToDelete(false)}
          onDeleted={closeScreen}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.ground },
  buttons: { paddingHorizontal: 15, paddingTop: 30, gap: 10 },
});
