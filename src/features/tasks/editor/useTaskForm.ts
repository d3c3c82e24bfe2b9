import { type RouteParams, useRouteParams } from '@/routes';
import { useEdits } from '@/state/formEdits';
import { useSub } from '@/store';
import { lineOfTask } from '../changes';
import { fieldsOfTask, picks, type TaskChoices, type TaskFields, valuesIn } from './form';

type Opened = Pick<RouteParams['task-edit'], 'task' | 'duplicate' | 'editor'>;

/** Where the edits are kept: those of a task by its uuid, those of a new one or a copy by their editor. */
export const formName = ({ task, duplicate, editor = '' }: Opened) =>
  task && !duplicate ? lineOfTask(task) : editor;

/** What the form begins with. A copy takes along what is still being saved of its task. */
export function useFirstFields({ task, duplicate }: Opened): TaskFields {
  const fields = fieldsOfTask(task);
  const { shown } = useEdits(task ? lineOfTask(task) : '', fields);
  return duplicate ? shown : fields;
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
  const { shown, before, edit } = useEdits(formName(opened), useFirstFields({ ...opened, task }));
  return {
    values: valuesIn(shown),
    before,
    choose: (choices: Partial<TaskChoices>) => edit(choices),
    pick: (...picked: Parameters<typeof picks>) => edit(picks(...picked)),
  };
}
