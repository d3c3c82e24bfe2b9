/**
 * Ticking a task off, taking that back, and putting it off. Each means the turn that the screen shows, which somebody
 * else may have ticked off by now: a second completion would skip the next one.
 */
import { type Enum, type KnownTask, RequestFailure, runMutation, sessionNumber } from '@/backend';
import { formatDateTime, parseUtcDate } from '@/lib/dates';
import type { Uuid } from '@/lib/ids';
import type { Place } from '@/state/places';
import { dispatch } from '@/store';
import { reportTaskChange, taskPlaceVariables } from './changes';
import { fetchLatestTask } from './fetchTask';
import { toDueDate } from './task';

/** A try without an answer: the task may have been done, or be open again, since. */
interface UnansweredAttempt {
  session: number;
  /** In milliseconds, as is `lastDone`. */
  triedAt: number;
  /** Before the first try. */
  lastDone: number;
}
/** Of each task, until the next answer about it. */
const unansweredAttempts = new Map<Uuid, Partial<Record<TaskAction, UnansweredAttempt>>>();

/** No task comes back so soon that a second completion would be another one. */
const SAME_OCCURRENCE_MS = 6 * 3_600_000;

const lastDoneOf = ({ completed }: KnownTask) => parseUtcDate(completed)?.getTime() ?? 0;

/** What to do when the last completion is that much later than the one shown, or earlier. */
type Verdict = 'send' | 'done already' | 'overtaken';
const verdicts = {
  COMPLETE: (later, isRetry) => (later <= 0 ? 'send' : isRetry ? 'done already' : 'overtaken'),
  UNDO: later => (later === 0 ? 'send' : later < 0 ? 'done already' : 'overtaken'),
  SNOOZE: later => (later <= 0 ? 'send' : 'overtaken'),
} satisfies Record<string, (later: number, isRetry: boolean) => Verdict>;

type TaskAction = keyof typeof verdicts;
type Send = (ids: { taskId: Uuid }) => Promise<Partial<KnownTask> | null>;

/** Resolves to whether it is done. Otherwise somebody has completed the task since, and that was told. */
async function runTaskAction(
  action: TaskAction,
  shown: KnownTask,
  place: Place,
  send: Send,
): Promise<boolean> {
  const { uuid } = shown;
  const earlierAttempt = unansweredAttempts.get(uuid)?.[action];
  // Once a completion shows that came after that try, the next turn is meant.
  const isNextOccurrence = Boolean(
    shown.repeat && earlierAttempt && lastDoneOf(shown) > earlierAttempt.lastDone,
  );
  const isRetry =
    earlierAttempt?.session === sessionNumber() &&
    Date.now() - earlierAttempt.triedAt < SAME_OCCURRENCE_MS &&
    !isNextOccurrence;
  const lastDone = isRetry ? earlierAttempt.lastDone : lastDoneOf(shown);
  try {
    const { now, at } = await fetchLatestTask(shown, place);
    const verdict = verdicts[action](lastDoneOf(now) - lastDone, isRetry);
    const changes = verdict === 'send' ? await send({ ...taskPlaceVariables(at), taskId: uuid }) : {};
    reportTaskChange(uuid, at, { ...now, ...changes });
    unansweredAttempts.delete(uuid);
    if (verdict === 'overtaken') showCompletionMessage(now, action === 'COMPLETE');
    return verdict !== 'overtaken';
  } catch (error) {
    if (error instanceof RequestFailure && (error.mayHaveSucceeded || (isRetry && error.isNoAnswer))) {
      error.mayHaveSucceeded = true;
      const attempt = { session: sessionNumber(), triedAt: Date.now(), lastDone };
      unansweredAttempts.set(uuid, { ...unansweredAttempts.get(uuid), [action]: attempt });
    }
    throw error;
  }
}

function showCompletionMessage(
  { title, completed, repeat }: KnownTask,
  mayMeanNextOccurrence: boolean,
): void {
  const when = formatDateTime(parseUtcDate(completed) ?? new Date());
  const advice =
    mayMeanNextOccurrence && repeat ? ' To complete its next occurrence, tap COMPLETE again.' : '';
  dispatch(['modal', `"${title}" was completed on ${when}.${advice}`]);
}

export const completeTask = (shown: KnownTask, place: Place) =>
  runTaskAction('COMPLETE', shown, place, async ids => {
    return (await runMutation('mutation/task-complete', ids)).task_complete;
  });

export const uncompleteTask = (shown: KnownTask, place: Place) =>
  runTaskAction('UNDO', shown, place, async ids => {
    return (await runMutation('mutation/task-uncomplete', ids)).task_uncomplete;
  });

/** Until a day that the backend works out, or one that was picked. */
export type SnoozeEnd = Enum<'SnoozeUntil'> | { day: string };

export const snoozeTask = (shown: KnownTask, place: Place, end: SnoozeEnd) =>
  runTaskAction('SNOOZE', shown, place, async ids => {
    const answer = await (typeof end === 'string'
      ? runMutation('mutation/task-snooze', { ...ids, until: end })
      : runMutation('mutation/task-snooze-date', { ...ids, untilDate: toDueDate(end.day) }));
    return answer.task_snooze;
  });
