import { type RouteParams, useRouteParams } from '@/routes';
import { useEdits } from '@/state/formEdits';
import { useSub } from '@/store';
import { saveQueueOfTask } from '../changes';
import { entryFields, type TaskChoices, type TaskFields, taskToFormFields, taskValuesOf } from './form';

type Opened = Pick<RouteParams['task-edit'], 'task' | 'duplicate' | 'editorId'>;

/** Where the edits are kept: those of a task by its uuid, those of a new one or a copy by their editor. */
export const taskFormName = ({ task, duplicate, editorId = '' }: Opened) =>
  task && !duplicate ? saveQueueOfTask(task) : editorId;

/** What the form begins with. A copy takes along what is still being saved of its task. */
export function useInitialTaskFields({ task, duplicate }: Opened): TaskFields {
  const fields = taskToFormFields(task);
  const { formValues } = useEdits(task ? saveQueueOfTask(task) : '', fields);
  return duplicate ? formValues : fields;
}

/** For the screens behind the editor's rows. */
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
