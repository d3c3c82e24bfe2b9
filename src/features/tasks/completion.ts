/**
 * Ticking a task off, taking that back, and putting it off. Each means the turn that the screen shows, which somebody
 * else may have ticked off by now: a second completion would skip the next one.
 */
import { type Enum, type KnownTask, RequestFailure, runMutation, sessionNumber } from '@/backend';
import { formatMoment, parseUtcDate } from '@/lib/dates';
import type { Uuid } from '@/lib/ids';
import type { Place } from '@/state/places';
import { dispatch } from '@/store';
import { scopeOf, tellChange } from './changes';
import { dueOnDay } from './task';
import { latestTask } from './whereabouts';

/** A try without an answer: the task may have been done, or be open again, since. */
interface Doubt {
  session: number;
  /** In milliseconds, as is `lastDone`. */
  triedAt: number;
  /** Before the first try. */
  lastDone: number;
}
/** Of each task, until the next answer about it. */
const doubts = new Map<Uuid, Partial<Record<Wish, Doubt>>>();

/** No task comes back so soon that a second completion would be another one. */
const SAME_TURN_MS = 6 * 3_600_000;

const lastDoneOf = ({ completed }: KnownTask) => parseUtcDate(completed)?.getTime() ?? 0;

/** What to do when the last completion is that much later than the one shown, or earlier. */
type Verdict = 'send' | 'done already' | 'overtaken';
const verdicts = {
  COMPLETE: (later, isRetry) => (later <= 0 ? 'send' : isRetry ? 'done already' : 'overtaken'),
  UNDO: later => (later === 0 ? 'send' : later < 0 ? 'done already' : 'overtaken'),
  SNOOZE: later => (later <= 0 ? 'send' : 'overtaken'),
} satisfies Record<string, (later: number, isRetry: boolean) => Verdict>;

type Wish = keyof typeof verdicts;
type Send = (ids: { taskId: Uuid }) => Promise<Partial<KnownTask> | null>;

/** Resolves to whether it is done. Otherwise somebody has completed the task since, and that was told. */
async function takeTurn(wish: Wish, shown: KnownTask, place: Place, send: Send): Promise<boolean> {
  const { uuid } = shown;
  const known = doubts.get(uuid)?.[wish];
  // Once a completion shows that came after that try, the next turn is meant.
  const isNextTurn = Boolean(shown.repeat && known && lastDoneOf(shown) > known.lastDone);
  const isRetry =
    known?.session === sessionNumber() && Date.now() - known.triedAt < SAME_TURN_MS && !isNextTurn;
  const lastDone = isRetry ? known.lastDone : lastDoneOf(shown);
  try {
    const { now, at } = await latestTask(shown, place);
    const verdict = verdicts[wish](lastDoneOf(now) - lastDone, isRetry);
    const changes = verdict === 'send' ? await send({ ...scopeOf(at), taskId: uuid }) : {};
    tellChange(uuid, at, { ...now, ...changes });
    doubts.delete(uuid);
    if (verdict === 'overtaken') tellCompletion(now, wish === 'COMPLETE');
    return verdict !== 'overtaken';
  } catch (error) {
    if (error instanceof RequestFailure && (error.mayBeDone || (isRetry && error.isNoAnswer))) {
      error.mayBeDone = true;
      const doubt = { session: sessionNumber(), triedAt: Date.now(), lastDone };
      doubts.set(uuid, { ...doubts.get(uuid), [wish]: doubt });
    }
    throw error;
  }
}

function tellCompletion({ title, completed, repeat }: KnownTask, canBeNext: boolean): void {
  const when = formatMoment(parseUtcDate(completed) ?? new Date());
  const advice = canBeNext && repeat ? ' To complete its next occurrence, tap COMPLETE again.' : '';
  dispatch(['modal', `"${title}" was completed on ${when}.${advice}`]);
}

export const completeTask = (shown: KnownTask, place: Place) =>
  takeTurn('COMPLETE', shown, place, async ids => {
    return (await runMutation('mutation/task-complete', ids)).task_complete;
  });

export const uncompleteTask = (shown: KnownTask, place: Place) =>
  takeTurn('UNDO', shown, place, async ids => {
    return (await runMutation('mutation/task-uncomplete', ids)).task_uncomplete;
  });

/** Until a day that the backend works out, or one that was picked. */
export type SnoozeEnd = Enum<'SnoozeUntil'> | { day: string };

export const snoozeTask = (shown: KnownTask, place: Place, end: SnoozeEnd) =>
  takeTurn('SNOOZE', shown, place, async ids => {
    const answer = await (typeof end === 'string'
      ? runMutation('mutation/task-snooze', { ...ids, until: end })
      : runMutation('mutation/task-snooze-date', { ...ids, untilDate: dueOnDay(end.day) }));
    return answer.task_snooze;
  });
