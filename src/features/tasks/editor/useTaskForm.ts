import { type RouteParams, useRouteParams } from '@/routes';
import { useEdits } from '@/state/formEdits';
import { useSub } from '@/store';
import { saveQueueOfTask } from '../changes';
import { entryFields, type TaskChoices, type TaskFields, taskToFormFields, taskValuesOf } from './form';

type Opened = Pick<RouteParams['task-edit'], 'task' | 'duplicate' | 'editorId'>;

/** The key under which edits are kept: by the task's uuid, or by the editor's id for a new task or a copy. */
export const taskFormName = ({ task, duplicate, editorId = '' }: Opened) =>
  task && !duplicate ? saveQueueOfTask(task) : editorId;

/** The values that the form starts with. A copy includes changes to the original that are being saved. */
export function useInitialTaskFields({ task, duplicate }: Opened): TaskFields {
  const fields = taskToFormFields(task);
  const { formValues } = useEdits(task ? saveQueueOfTask(task) : '', fields);
  return duplicate ? formValues : fields;
}

/** The editor's form, for the screens that open from its rows. */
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
