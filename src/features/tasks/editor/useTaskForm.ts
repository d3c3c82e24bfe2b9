import { useEffect, useState } from 'react';
import type { KnownTask } from '@/backend';
import { setFormField, useForm } from '@/state/generic';
import { changesIn, noEdits, withEdits } from '@/state/useEdits';
import { dispatch, getState, useSub } from '@/store';
import {
  isAmong,
  type TaskChoices,
  type TaskForm,
  type TaskPicks,
  type TaskValues,
  valuesOfTask,
  withPicks,
} from './form';

const emptyForm = (task: KnownTask | undefined): TaskForm => ({ task, choices: noEdits, picks: {} });

/** The editor that was opened last. */
let topEditor: object | undefined;

/** What the screens behind the rows share with the editor begins and ends with it. */
export function useFormOf(task: KnownTask | undefined) {
  const [opened] = useState(task);
  useEffect(() => {
    // A notification can lead to another task while one is being entered, whose form comes back afterwards.
    const below = { form: getState().forms.editTask, editor: topEditor };
    const editor = {};
    topEditor = editor;
    const show = (form: TaskForm | undefined) => dispatch(['assoc-in', ['forms', 'editTask'], form]);
    show(emptyForm(opened));
    return () => {
      // A save that ended late has closed this one under another editor, whose form stays.
      if (topEditor !== editor) return;
      topEditor = below.editor;
      // Signing out has cleared all forms.
      if (getState().forms.editTask) show(below.form);
    };
  }, [opened]);
}

/** For the editor and the screens behind its rows. The editor names its task, as its form is not there at once. */
export function useTaskForm(opened?: KnownTask) {
  const { choices, picks, ...form } = useForm('editTask') ?? emptyForm(opened);
  const task = useSub('shown-task', form.task?.uuid) ?? form.task;
  const values = withPicks({ ...valuesOfTask(task), ...choices.entered }, picks);
  return {
    values,
    place: form.place,
    choose: (chosen: Partial<TaskChoices>) =>
      setFormField('editTask', 'choices', withEdits<TaskChoices>(choices, values, chosen)),
    /** Puts entries on a list of the task, or takes them off it. */
    pick<Name extends keyof TaskPicks>(name: Name, entries: TaskValues[Name], isPicked: boolean) {
      const others = (picks[name] ?? []).filter(({ entry }) => !isAmong(entries, entry));
      const latest = [...others, ...entries.map(entry => ({ entry, isPicked }))];
      setFormField('editTask', ['picks', name], latest);
    },
    /** From then on what was put back counts too: a save without an answer may have gone through. */
    changesToSend() {
      setFormField('editTask', 'choices', { entered: choices.entered });
      return { choices: changesIn(choices), picks };
    },
    /** Once they were saved, they are the task's, which somebody else may change next. */
    settle: () => dispatch(['assoc-in', ['forms', 'editTask'], emptyForm(opened)]),
  };
}
