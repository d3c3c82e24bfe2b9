/**
 * Completes, reopens and snoozes tasks. Each action applies to the occurrence that the screen shows. If
 * another member has already completed that occurrence, nothing is sent: a second completion would skip the
 * next occurrence.
 */
import { type Enum, type KnownTask, RequestFailure, runMutation, sessionNumber } from '@/backend';
import { formatDateTime, parseUtcDate } from '@/lib/dates';
import type { Uuid } from '@/lib/ids';
import type { Place } from '@/state/places';
import { dispatch } from '@/store';
import { reportTaskChange, taskPlaceVariables } from './changes';
import { fetchLatestTask } from './fetchTask';
import { toDueDate } from './task';

/** An attempt to complete, reopen or snooze a task that got no answer. It may have succeeded all the same. */
interface UnansweredAttempt {
  session: number;
  /** In milliseconds, like `lastDone`. */
  triedAt: number;
  /** When the task had last been completed before the user first tried this action; 0 if never. */
  lastDone: number;
}
/** By task. Cleared once an action on the task has run without an error. */
const unansweredAttempts = new Map<Uuid, Partial<Record<TaskAction, UnansweredAttempt>>>();

/** Milliseconds. Another attempt within this time counts as a retry, as the next occurrence is due later. */
const SAME_OCCURRENCE_MS = 6 * 3_600_000;

const lastDoneOf = ({ completed }: KnownTask) => parseUtcDate(completed)?.getTime() ?? 0;

/**
 * Whether to send an action to the backend. It is not sent if it has already taken effect ("done already"),
 * or if somebody else has completed the task in the meantime ("overtaken"). `later` is the time of the last
 * completion on the backend, minus the time that the screen shows: above 0 if the task was completed since,
 * below 0 if the completion was undone.
 */
type Verdict = 'send' | 'done already' | 'overtaken';
const verdicts = {
  COMPLETE: (later, isRetry) => (later <= 0 ? 'send' : isRetry ? 'done already' : 'overtaken'),
  UNDO: later => (later === 0 ? 'send' : later < 0 ? 'done already' : 'overtaken'),
  SNOOZE: later => (later <= 0 ? 'send' : 'overtaken'),
} satisfies Record<string, (later: number, isRetry: boolean) => Verdict>;

type TaskAction = keyof typeof verdicts;
type Send = (ids: { taskId: Uuid }) => Promise<Partial<KnownTask> | null>;

/**
 * Resolves to whether the action is done. If not, somebody else has completed the task in the meantime, and
 * the app has shown a message about it.
 */
async function runTaskAction(
  action: TaskAction,
  shown: KnownTask,
  place: Place,
  send: Send,
): Promise<boolean> {
  const { uuid } = shown;
  const earlierAttempt = unansweredAttempts.get(uuid)?.[action];
  // If the screen already shows that the earlier attempt has completed the task, this tap is no retry: the
  // user wants to complete the next occurrence.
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

/** Until when to snooze: a picked day, or a period for which the backend works out the day. */
export type SnoozeEnd = Enum<'SnoozeUntil'> | { day: string };

export const snoozeTask = (shown: KnownTask, place: Place, end: SnoozeEnd) =>
  runTaskAction('SNOOZE', shown, place, async ids => {
    const answer = await (typeof end === 'string'
      ? runMutation('mutation/task-snooze', { ...ids, until: end })
      : runMutation('mutation/task-snooze-date', { ...ids, untilDate: toDueDate(end.day) }));
    return answer.task_snooze;
  });
