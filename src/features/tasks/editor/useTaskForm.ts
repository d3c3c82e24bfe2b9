import { type RouteParams, useRouteParams } from '@/routes';
import { useEdits } from '@/state/formEdits';
import { useSub } from '@/store';
import { saveQueueOfTask } from '../changes';
import { entryFields, type TaskChoices, type TaskFields, taskToFormFields, taskValuesOf } from './form';

type Opened = Pick<RouteParams['task-edit'], 'task' | 'duplicate' | 'editorId'>;

/**
 * The name under which the form's edits are stored. For an existing task, it contains the task's uuid. A new
 * task or a copy has no uuid yet, so the editor's id is used.
 */
export const taskFormName = ({ task, duplicate, editorId = '' }: Opened) =>
  task && !duplicate ? saveQueueOfTask(task) : editorId;

/**
 * The values that the form starts with. A copy also gets changes to the original task that are still being
 * saved.
 */
export function useInitialTaskFields({ task, duplicate }: Opened): TaskFields {
  const fields = taskToFormFields(task);
  const { formValues } = useEdits(task ? saveQueueOfTask(task) : '', fields);
  return duplicate ? formValues : fields;
}

/** Reads and changes the form of the task's editor. For the screens that open from the editor. */
export function useTaskForm() {
  const opened = useRouteParams(
    'task-edit-repeat',
    'task-edit-duration',
    'task-edit-difficulty',
    'task-edit-parts',
    'task-edit-instructions',
  );
  const task = useSub('shown-task', opened.task?.uuid) ?? opened.task;
  const { formValues, originalValues, edit } = useEdits(
    taskFormName(opened),
    useInitialTaskFields({ ...opened, task }),
  );
  return {
    values: taskValuesOf(formValues),
    originalValues,
    choose: (choices: Partial<TaskChoices>) => edit(choices),
    pick: (...picked: Parameters<typeof entryFields>) => edit(entryFields(...picked)),
  };
}
