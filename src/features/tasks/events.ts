/** The tasks of the selected home, and how their lists follow what the user did. */
import type { AnswerTo, TimelineTask } from '@/backend';
import { copiesOf } from '@/features/items/lists';
import type { AnyId, Uuid } from '@/lib/ids';
import { answerIn } from '@/state/generic';
import { groupIn, openGroupIn } from '@/state/household';
import { request } from '@/state/requests';
import type { Context, State, StorePart } from '@/store';
import { completedTasks, tasksDueBefore, upcomingTasks } from './rules';

type AddedTask = NonNullable<AnswerTo<'mutation/task-add'>['task_add']>;

/** Where a task belongs: always its home, and the item or the group it is for. */
export interface TaskPlaceIds {
  propertyId: Uuid;
  groupId?: Uuid | null;
  assetId?: Uuid | null;
}

declare module '@/store' {
  interface Events {
    'get-tasks': [];
    'fetch-tasks-timeline': [property: AnyId];
    'clear-tasks-timeline': [];
    'handle-task-create': [{ taskData: AddedTask } & TaskPlaceIds];
    /** The task's changed fields, or all of it. */
    'handle-task-update': [{ taskId: Uuid; taskData: Partial<AddedTask> } & TaskPlaceIds];
    'handle-task-delete': [{ taskId: Uuid } & TaskPlaceIds];
  }
  interface Subs {
    'tasks-timeline': () => TimelineTask[] | undefined;
    'tasks-timeline-by-type': (type: 'due' | 'next' | 'completed') => TimelineTask[];
    'important-tasks-count': () => number | undefined;
  }
}

const timelineIn = (state: State) => answerIn(state, 'timeline')?.data?.entity?.timeline;

type TaskList = { uuid: Uuid }[];

/** The loaded lists that a task of this place stands in. */
function listsOf(context: Context, { propertyId, groupId, assetId }: TaskPlaceIds): TaskList[] {
  const { db } = context;
  const home = db.store.selectedProperty;
  const lists: (TaskList | null | undefined)[] = [
    ...(home?.uuid === propertyId ? [timelineIn(db), home.tasks] : []),
    ...(groupId ? [openGroupIn(db, groupId)?.tasks] : []),
    ...(groupId && !assetId ? [groupIn(db, groupId)?.tasks] : []),
    ...(assetId ? copiesOf(context, assetId).map(item => item.tasks) : []),
  ];
  return lists.flatMap(list => (list ? [list] : []));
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
  'clear-tasks-timeline': ({ db }) => {
    delete db.data.queries.timeline;
  },

  'handle-task-create': (context, { taskData, ...place }) => {
    for (const tasks of listsOf(context, place)) tasks.unshift(taskData);
    return { dispatch: ['summary-section-fetch-tasks'] };
  },
  'handle-task-update': (context, { taskId, taskData, ...place }) => {
    for (const tasks of listsOf(context, place)) {
      const task = tasks.find(({ uuid }) => uuid === taskId);
      if (task) Object.assign(task, taskData);
    }
    return { dispatch: ['summary-section-fetch-tasks'] };
  },
  'handle-task-delete': (context, { taskId, ...place }) => {
    for (const tasks of listsOf(context, place)) {
      const index = tasks.findIndex(({ uuid }) => uuid === taskId);
      if (index >= 0) tasks.splice(index, 1);
    }
    return { dispatch: ['summary-section-fetch-tasks'] };
  },
} satisfies StorePart['events'];

const ofType = { due: tasksDueBefore, next: upcomingTasks, completed: completedTasks };

export const taskSubs = {
  'tasks-timeline': timelineIn,
  // Worked out at each change of the state: a task falls due without any change of its own.
  'tasks-timeline-by-type': (state, type) => ofType[type](timelineIn(state) ?? []),
  'important-tasks-count': state => state.store.selectedProperty?.timelineCount,
} satisfies StorePart['subs'];
