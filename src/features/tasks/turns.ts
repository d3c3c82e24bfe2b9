/** Ticking a task off, and taking that back. Neither can be repeated: a second completion would skip a turn. */
import { type KnownTask, RequestFailure, runMutation, sessionNumber } from '@/backend';
import { parseUtcDate } from '@/lib/dates';
import { answerIn } from '@/state/generic';
import type { Place } from '@/state/places';
import { getState } from '@/store';
import { scopeOf, tellChange } from './changes';
import { loadTask } from './whereabouts';

/** A try without an answer: the task may have been done, or be open again, since. */
interface Doubt {
  session: number;
  /** In milliseconds, as is `lastDone`. */
  triedAt: number;
  /** Before the first try. */
  lastDone: number;
}
const doubts = new Map<string, Doubt>();

/** No task comes back so soon that a second completion would be another one. */
const SAME_TURN_MS = 6 * 3_600_000;

const lastDoneOf = ({ completed }: KnownTask) => parseUtcDate(completed)?.getTime() ?? 0;

/** Until it was loaded, the task may be shown as it was before somebody ticked it off. */
function isCertain({ uuid }: KnownTask): boolean {
  const slot = answerIn(getState(), ['task', uuid]);
  return slot?.loading === false && !slot.isInDoubt;
}

/** The next try looks first whether the last one was made after all. */
async function takeOnce(
  turn: 'complete' | 'uncomplete',
  task: KnownTask,
  place: Place,
  send: () => Promise<Partial<KnownTask> | null>,
): Promise<void> {
  const key = `${turn} ${task.uuid}`;
  const known = doubts.get(key);
  const isSame = known?.session === sessionNumber() && Date.now() - known.triedAt < SAME_TURN_MS;
  const doubt = isSame ? known : undefined;
  const lastDone = doubt?.lastDone ?? lastDoneOf(task);
  try {
    const now = doubt || !isCertain(task) ? await loadTask(task.uuid, place) : undefined;
    const since = now ? lastDoneOf(now) - lastDone : 0;
    const isTaken = turn === 'complete' ? since > 0 : since < 0;
    tellChange(task.uuid, place, now && isTaken ? now : await send());
    doubts.delete(key);
  } catch (error) {
    if (error instanceof RequestFailure && (error.mayBeDone || (doubt && error.isNoAnswer))) {
      error.mayBeDone = true;
      doubts.set(key, { session: sessionNumber(), triedAt: Date.now(), lastDone });
    }
    throw error;
  }
}

export const completeTask = (task: KnownTask, place: Place) =>
  takeOnce('complete', task, place, async () => {
    const ids = { ...scopeOf(place), taskId: task.uuid };
    return (await runMutation('mutation/task-complete', ids)).task_complete;
  });

export const uncompleteTask = (task: KnownTask, place: Place) =>
  takeOnce('uncomplete', task, place, async () => {
    const ids = { ...scopeOf(place), taskId: task.uuid };
    return (await runMutation('mutation/task-uncomplete', ids)).task_uncomplete;
  });
