/**
 * Completes, reopens and snoozes tasks. If a repeating task were completed twice by mistake, its next
 * occurrence would be skipped. So each action first loads the latest version of the task. Two examples:
 *
 * - The user taps COMPLETE, gets no answer, and taps again. If the first tap has completed the task after
 *   all, the second tap sends nothing, and the user sees a success.
 * - Another member has completed the task, but this screen still shows it as open. A tap on COMPLETE sends
 *   nothing, and a message says when the task was completed.
 */
import { type Enum, type KnownTask, perSession, RequestFailure, runMutation } from '@/backend';
import { formatDateTime, parseUtcDate } from '@/lib/dates';
import type { Uuid } from '@/lib/ids';
import type { Place } from '@/state/places';
import { dispatch } from '@/store';
import { reportTaskChange, taskPlaceVariables } from './changes';
import { fetchLatestTask } from './fetchTask';
import { toDueDate } from './task';

/** The user completed, reopened or snoozed a task, but no answer came. The action may have succeeded. */
interface UnansweredAttempt {
  /** When the attempt failed, in milliseconds. */
  triedAt: number;
  /** When the task was last completed, as shown at the first attempt. In milliseconds, 0 if never. */
  lastDone: number;
}
/** The keys are tasks. The attempts of a task are deleted once an action on it ends without an error. */
const unansweredAttempts = perSession(new Map<Uuid, Partial<Record<TaskAction, UnansweredAttempt>>>());

/**
 * If the user repeats an unanswered action within 6 hours, that is a retry. A later tap is meant for the next
 * occurrence of the task.
 */
const SAME_OCCURRENCE_MS = 6 * 3_600_000;

const lastDoneOf = ({ completed }: KnownTask) => parseUtcDate(completed)?.getTime() ?? 0;

/**
 * What to do after a tap, once the latest version of the task is loaded:
 *
 * - 'send': send the action to the backend.
 * - 'done already': an earlier tap has succeeded, although no answer came. Send nothing, and report success.
 * - 'overtaken': somebody else has completed the task. Send nothing, and show a message.
 *
 * `later` compares the last completion on the backend with the one that the user saw. It is above 0 if the
 * task was completed in the meantime, and below 0 if a completion was undone.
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
 * Resolves to true if the action is done. Resolves to false if somebody else has completed the task in the
 * meantime: a message then says so.
 */
async function runTaskAction(
  action: TaskAction,
  shown: KnownTask,
  place: Place,
  send: Send,
): Promise<boolean> {
  const { uuid } = shown;
  const earlierAttempt = unansweredAttempts.get(uuid)?.[action];
  // If the screen already shows that the first tap has completed the task, another tap is meant for the next
  // occurrence.
  const isNextOccurrence = Boolean(
    shown.repeat && earlierAttempt && lastDoneOf(shown) > earlierAttempt.lastDone,
  );
  const isRetry =
    earlierAttempt !== undefined &&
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
      const attempt = { triedAt: Date.now(), lastDone };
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

/** When a snooze ends: on a picked day, or at a time such as `nextWeekend`. */
export type SnoozeEnd = Enum<'SnoozeUntil'> | { day: string };

export const snoozeTask = (shown: KnownTask, place: Place, end: SnoozeEnd) =>
  runTaskAction('SNOOZE', shown, place, async ids => {
    const answer = await (typeof end === 'string'
      ? runMutation('mutation/task-snooze', { ...ids, until: end })
      : runMutation('mutation/task-snooze-date', { ...ids, untilDate: toDueDate(end.day) }));
    return answer.task_snooze;
  });
