/**
 * Loads the task list of the selected home, and the task that a screen shows. Updates both after a change.
 */
import { hasLostHome, ifStillSignedIn, type KnownTask, type TimelineTask } from '@/backend';
import type { Id, Uuid } from '@/lib/ids';
import { getOpenScreens } from '@/routes';
import { showDeletedElsewhere } from '@/state/deletions';
import { type Place, surroundingsOf } from '@/state/places';
import { request } from '@/state/requests';
import { answerIn } from '@/state/shared';
import { type AnyEvent, dispatch, getState, type State, type StorePart } from '@/store';
import { findTaskInAllHomes, taskQueryVariables } from './fetchTask';
import {
  addTask,
  changeTask,
  homeUuidOf,
  isOutdatedInLists,
  moveTask,
  removeTask,
  type ShownTask,
  setPlaceholderTask,
  shownTaskIn,
} from './lists';
import { openTasksNotOverdue, overdueTasks, tasksEverCompleted } from './rules';
import { placeOfTask } from './task';

export type TimelineType = 'due' | 'next' | 'completed';

declare module '@/store' {
  interface Events {
    'get-tasks': [];
    'fetch-tasks-timeline': [property: Id];
    /** Loads all fields of a task. Until they are loaded, the screen shows the given `task`. */
    'get-task': [{ task: KnownTask; place: Place }];
    'get-task-success': [{ task: KnownTask; place: Place }];
    'handle-task-create': [{ taskData: KnownTask; place: Place }];
    /** `taskData` holds the changed fields, or all fields if the task has moved from `place` to `movedTo`. */
    'handle-task-update': [
      { taskId: Uuid; place: Place } & (
        | { taskData: Partial<KnownTask>; movedTo?: undefined }
        | { taskData: KnownTask; movedTo: Place }
      ),
    ];
    'handle-task-delete': [{ taskId: Uuid; place: Place }];
  }
  interface Subs {
    'shown-task': (uuid: Uuid | undefined) => ShownTask | undefined;
    /** The tasks of the home that is shown. Undefined until they are loaded. */
    'tasks-timeline': () => TimelineTask[] | undefined;
    /** Pass `useToday()` as `today`. The list then changes at midnight, when more tasks become overdue. */
    'tasks-timeline-by-type': (type: TimelineType, today: number) => TimelineTask[];
  }
}

/**
 * When a task changes, only the backend knows the new order of the home's tasks, which items need attention,
 * and the reminders in the updates feed. Returns the events that reload these.
 */
function reloads(state: State, ...places: (Place | undefined)[]) {
  const selected = state.store.selectedProperty?.uuid;
  const placesInSelectedHome = places.filter(place => place && homeUuidOf(state, place) === selected);
  const loads: AnyEvent[] =
    placesInSelectedHome.length > 0 ? [['get-tasks'], ['summary-section-fetch-tasks']] : [];
  // The card of a group has a badge for the tasks of its items, so reload the groups, too.
  if (placesInSelectedHome.some(place => place?.kind === 'item')) loads.push(['get-asset-groups']);
  loads.push(['fetch-notifications']);
  return { 'dispatch-n': loads };
}

const requestTask = (task: Uuid, place: Place) =>
  request('query/task', {
    key: ['task', task],
    variables: taskQueryVariables(task, place),
    success: ({ lookupTask }) => lookupTask && dispatch(['get-task-success', { task: lookupTask, place }]),
    // `handleTaskNotFound` searches for the task in all homes. If the search fails, the screen stays as it is
    // until the next load.
    error: ({ isNotFound }) => isNotFound && handleTaskNotFound(task, place).catch(() => {}),
  });

/**
 * Called when the backend does not find a task at its place. If the task was moved, it is loaded from its new
 * place. If it was deleted, its screens close, and a message says why.
 */
async function handleTaskNotFound(taskId: Uuid, place: Place): Promise<void> {
  const home = surroundingsOf(getState(), place.uuid)?.home;
  const [found, isHomeLost] = await ifStillSignedIn(
    Promise.all([findTaskInAllHomes(taskId), home && hasLostHome(home.id).catch(() => false)]),
  );
  if (found) {
    if (found.place.uuid === place.uuid) return;
    dispatch(['handle-task-update', { taskId, taskData: found.task, place, movedTo: found.place }]);
    dispatch(['get-task', found]);
    return;
  }
  // Show no message while the task's editor is open. The editor keeps the user's text, and a tap on SAVE
  // reports that the task was deleted.
  const screens = getOpenScreens();
  const isEdited = screens?.routes.some(({ name }) => name === 'task-edit');
  const isInFront = !isEdited && screens?.routes[screens.index]?.name.startsWith('task-');
  const shown = isInFront ? shownTaskIn(getState(), taskId) : undefined;
  dispatch(['handle-task-delete', { taskId, place }]);
  if (home && isHomeLost) dispatch(['homes-lost', [home.id]]);
  else if (shown && !shown.isDeleted) showDeletedElsewhere(taskId, `"${shown.title}"`);
}

export const taskEvents = {
  'get-tasks': ({ state }) => {
    const id = state.store.selectedProperty?.id;
    return id && { dispatch: ['fetch-tasks-timeline', id] };
  },
  'fetch-tasks-timeline': (_, id) => ({
    dispatch: request('query/timeline', {
      key: 'timeline',
      variables: { id },
      untilAnswered: true,
    }),
  }),
  'get-task': ({ db }, { task, place }) => {
    setPlaceholderTask(db, task);
    return { dispatch: requestTask(task.uuid, place) };
  },
  // Another member may have changed or moved the task since the lists were loaded. If so, update the lists.
  'get-task-success': ({ state }, { task, place }) => {
    const change = { taskId: task.uuid, taskData: task, place };
    const at = placeOfTask(task);
    if (at && at.uuid !== place.uuid) return { dispatch: ['handle-task-update', { ...change, movedTo: at }] };
    if (isOutdatedInLists(state, task, place)) return { dispatch: ['handle-task-update', change] };
  },

  'handle-task-create': (context, { taskData, place }) => {
    addTask(context, taskData, place);
    return reloads(context.state, place);
  },
  'handle-task-update': (context, { taskId, taskData, place, movedTo }) => {
    if (movedTo) moveTask(context, taskData, place, movedTo);
    else changeTask(context, taskId, taskData, place);
    // The answer to a query that is still running would bring back the old version of the task. A new query
    // makes the app ignore that answer.
    const isLoading = answerIn(context.state, ['task', taskId])?.loading;
    return {
      ...reloads(context.state, place, movedTo),
      ...(isLoading && { dispatch: requestTask(taskId, movedTo ?? place) }),
    };
  },
  'handle-task-delete': (context, { taskId, place }) => {
    removeTask(context, taskId, place);
    return reloads(context.state, place);
  },
} satisfies StorePart['events'];

function shownTimeline(state: State): TimelineTask[] | undefined {
  const loaded = answerIn(state, 'timeline')?.data?.entity;
  const home = state.session.comingProperty ?? state.store.selectedProperty;
  return loaded && loaded.id === home?.id ? (loaded.timeline ?? []) : undefined;
}

const ofType = { due: overdueTasks, next: openTasksNotOverdue, completed: tasksEverCompleted };

export const taskSubs = {
  'shown-task': (state, uuid) => uuid && shownTaskIn(state, uuid),
  'tasks-timeline': shownTimeline,
  'tasks-timeline-by-type': (state, type, today) =>
    // In the browser the type comes from the page's address, so it can be any text.
    Object.hasOwn(ofType, type) ? ofType[type](shownTimeline(state) ?? [], today) : [],
} satisfies StorePart['subs'];
