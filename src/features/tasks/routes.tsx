import { logScreenView } from '@/device/analytics';
import type { Routes } from '@/routes';
import { dispatch } from '@/store';
import { CloseButton } from '@/ui';
import { TaskHistoryScreen } from './detail/TaskHistoryScreen';
import { TaskScreen } from './detail/TaskScreen';
import { TaskDifficultyScreen } from './editor/TaskDifficultyScreen';
import { TaskDurationScreen } from './editor/TaskDurationScreen';
import { TaskEditScreen } from './editor/TaskEditScreen';
import { TaskInstructionsScreen } from './editor/TaskInstructionsScreen';
import { TaskParentScreen } from './editor/TaskParentScreen';
import { TaskPartsScreen } from './editor/TaskPartsScreen';
import { TaskRepeatScreen } from './editor/TaskRepeatScreen';
import { TasksByDatesScreen } from './timeline/TasksByDatesScreen';
import { TasksScreen } from './timeline/TasksScreen';

const closable = (title: string, label = 'add-anything-close') => ({
  title,
  right: <CloseButton accessibilityLabel={label} />,
});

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
  'task-detail': { screen: () => TaskScreen },
  'task-history': { screen: () => TaskHistoryScreen, header: 'TASK HISTORY' },
  'task-edit': {
    screen: () => TaskEditScreen,
    header: {
      title: ({ task, duplicate }) => (task && !duplicate ? 'EDIT TASK' : 'CREATE TASK'),
      right: <CloseButton accessibilityLabel="task-edit-close" />,
    },
  },
  'task-edit-repeat': {
    screen: () => TaskRepeatScreen,
    header: closable('CUSTOM REPEAT', 'close-task-edit-repeat'),
  },
  'task-edit-duration': {
    screen: () => TaskDurationScreen,
    header: closable('TASK DURATION', 'close-task-edit-duration'),
  },
  'task-edit-difficulty': {
    screen: () => TaskDifficultyScreen,
    header: closable('TASK DIFFICULTY', 'close-task-edit-difficulty'),
  },
  'task-edit-parent': { screen: () => TaskParentScreen, header: closable('ADD TO') },
  'task-edit-parts': { screen: () => TaskPartsScreen, header: closable('PARTS') },
  'task-edit-instructions': { screen: () => TaskInstructionsScreen, header: closable('INSTRUCTIONS') },
} satisfies Routes;
