import { useEffect, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { KnownTask } from '@/backend';
import { placeOfHome } from '@/features/properties/names';
import {
  goBack,
  replaceCurrentRoute,
  replaceSteps,
  useCloseScreen,
  useIfOnTop,
  useRouteParams,
} from '@/routes';
import { clearForm, useAnswer, useForm } from '@/state/generic';
import type { Place } from '@/state/places';
import { useVisit } from '@/state/visit';
import { dispatch, useSub } from '@/store';
import {
  colors,
  FocusHighlightTextField,
  FormScrollView,
  Pending,
  PrimaryButton,
  SecondaryButton,
  useFormFields,
} from '@/ui';
import { createTask, editTask, useTaskSave } from '../changes';
import { DeleteTaskDialog } from '../DeleteTaskDialog';
import { isWhole } from '../task';
import { useShownTask } from '../useShownTask';
import { filledFormOf, formOfTask, taskInputOf, withChanges } from './form';
import { TaskRows } from './TaskRows';

/** A new task, the copy of one, or changes to one. Unless the opener names a place, it is for the home. */
export function TaskEditScreen() {
  const params = useRouteParams('task-edit');
  const task = useShownTask(params.task);
  const home = useSub('shown-property');
  const slot = useAnswer(['task', task?.uuid ?? '']);
  // SAVE asks again anyway: where no answer comes, the held copy will do.
  const isLoading = (slot?.loading !== false || slot.isInDoubt === true) && !slot?.isStalled;
  const [isStarted, setStarted] = useState(!task);
  const place = params.place ?? (home && placeOfHome(home));
  if (!place) return null;
  // An earlier visit's copy may be old. Once the editor is open, a reload takes nothing away from it.
  if (task && !isStarted) {
    if (isWhole(task) && !isLoading) setStarted(true);
    return (
      <Pending isLoading={isLoading} what="task" onRetry={() => dispatch(['get-task', { task, place }])} />
    );
  }
  return <Editor task={task} place={place} />;
}

function Editor({ task: shown, place }: { task: KnownTask | undefined; place: Place }) {
  const { duplicate, backOnSave, findAProLink } = useRouteParams('task-edit');
  const { task, form } = useFilledForm(shown);
  const edited = duplicate ? undefined : task;
  const [title, setTitle] = useState(task?.title ?? '');
  const [description, setDescription] = useState(task?.description ?? '');
  const [earlier, setEarlier] = useState(() => (edited ? [filledFormOf(edited)] : []));
  const [titleError, setTitleError] = useState<string>();
  const [isAskingToDelete, setAskingToDelete] = useState(false);
  const { fields } = useFormFields<'title' | 'description'>();
  const { isSaving, save } = useTaskSave('The task was not saved.', edited?.uuid);
  const visit = useVisit();
  const closeScreen = useCloseScreen();
  const ifOnTop = useIfOnTop();
  const { bottom } = useSafeAreaInsets();

  const chosen = form.place ?? place;
  function showNew(data: KnownTask) {
    if (backOnSave) return closeScreen();
    const params = {
      data,
      place: chosen,
      findAProLink: chosen.uuid === place.uuid ? findAProLink : undefined,
    };
    ifOnTop(() =>
      duplicate
        ? replaceSteps(['task-detail', 'task-edit'], 'task-detail', params)
        : replaceCurrentRoute('task-detail', params),
    );
  }

  function submit() {
    const filled = { ...form, title, description };
    const input = taskInputOf(filled, task);
    setTitleError(input.title ? undefined : 'Title is required.');
    // On a small phone the field is out of view by now.
    if (!input.title) return fields.focus('title');
    Keyboard.dismiss();
    setEarlier([...earlier, filled]);
    save(async () => {
      if (!edited)
        return showNew(await createTask(duplicate ? { ...input, uuid: null } : input, chosen, visit));
      await editTask(edited, place, now => taskInputOf(withChanges(filled, earlier, now), now), form.place);
      closeScreen();
    });
  }

  return (
    <View style={styles.screen}>
      <FormScrollView contentContainerStyle={{ paddingBottom: bottom + 15 }}>
        <FocusHighlightTextField
          {...fields.propsOf('title', 'description')}
          label="TITLE"
          accessibilityLabel="edit-file-input-title"
          value={title}
          error={titleError}
          onChangeText={setTitle}
        />
        <FocusHighlightTextField
          {...fields.propsOf('description')}
          label="DESCRIPTION"
          accessibilityLabel="edit-file-input-description"
          multiline
          optional
          value={description}
          onChangeText={setDescription}
          returnKeyType="done"
          submitBehavior="blurAndSubmit"
        />
        <TaskRows form={form} place={chosen} task={task} duplicate={duplicate} disabled={isSaving} />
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
            onPress={submit}
          />
        </View>
      </FormScrollView>
      {edited && isAskingToDelete && (
        <DeleteTaskDialog task={edited.uuid} place={place} onClose={() => setAskingToDelete(false)} />
      )}
    </View>
  );
}

/** The form starts as the task is when the editor opens, and ends with the editor. */
function useFilledForm(shown: KnownTask | undefined) {
  const [task] = useState(shown);
  useEffect(() => {
    dispatch(['assoc-in', ['forms', 'editTask'], formOfTask(task)]);
    return () => clearForm('editTask');
  }, [task]);
  return { task, form: useForm('editTask') ?? formOfTask(task) };
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.ground },
  buttons: { paddingHorizontal: 15, paddingTop: 30, gap: 10 },
});
