import { logScreenView } from '@/device/analytics';
import type { Route, Routes } from '@/routes';
import { dispatch } from '@/store';
import { CloseButton } from '@/ui';
import { TaskHistoryScreen } from './detail/TaskHistoryScreen';
import { TaskScreen } from './detail/TaskScreen';
import { TaskDifficultyScreen } from './editor/TaskDifficultyScreen';
import { TaskDurationScreen } from './editor/TaskDurationScreen';
import { TaskEditScreen } from './editor/TaskEditScreen';
import { TaskInstructionsScreen } from './editor/TaskInstructionsScreen';
import { TaskPartsScreen } from './editor/TaskPartsScreen';
import { TaskPlaceScreen } from './editor/TaskPlaceScreen';
import { TaskRepeatScreen } from './editor/TaskRepeatScreen';
import { TasksByDatesScreen } from './timeline/TasksByDatesScreen';
import { TasksScreen } from './timeline/TasksScreen';

/**
 * The route of a screen that opens from the task's editor. Without the editor, the screen has nothing to
 * show. So a web address cannot open it.
 */
const ofEditor = (screen: Route['screen'], title: string, closeLabel = 'add-anything-close') =>
  ({
    screen,
    header: { title, right: <CloseButton accessibilityLabel={closeLabel} /> },
    byAddress: false,
  }) as const;

const tasks = {
  screen: () => TasksScreen,
  onEnter: () => {
    logScreenView('Tasks List');
    dispatch(['get-tasks']);
  },
};

export const taskRoutes = {
  tasks,
  'tasks-list': tasks,
  'tasks-list-group-by-dates': {
    screen: () => TasksByDatesScreen,
    onEnter: () => logScreenView('Tasks List - Group by Date'),
  },
  'task-detail': { screen: () => TaskScreen, byAddress: false },
  'task-history': { screen: () => TaskHistoryScreen, header: 'TASK HISTORY', byAddress: false },
  // The editor must not open from a web address: the address could contain any link as `findAProLink`. After
  // a save, the button FIND A PRO on the task's screen would open that link.
  'task-edit': {
    screen: () => TaskEditScreen,
    header: {
      title: ({ task, duplicate }) => (task && !duplicate ? 'EDIT TASK' : 'CREATE TASK'),
      right: <CloseButton accessibilityLabel="task-edit-close" />,
    },
    byAddress: false,
  },
  'task-edit-repeat': ofEditor(() => TaskRepeatScreen, 'CUSTOM REPEAT', 'close-task-edit-repeat'),
  'task-edit-duration': ofEditor(() => TaskDurationScreen, 'TASK DURATION', 'close-task-edit-duration'),
  'task-edit-difficulty': ofEditor(
    () => TaskDifficultyScreen,
    'TASK DIFFICULTY',
    'close-task-edit-difficulty',
  ),
  'task-edit-parent': ofEditor(() => TaskPlaceScreen, 'ADD TO'),
  'task-edit-parts': ofEditor(() => TaskPartsScreen, 'PARTS'),
  'task-edit-instructions': ofEditor(() => TaskInstructionsScreen, 'INSTRUCTIONS'),
} satisfies Routes;
