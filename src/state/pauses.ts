/** The pauses between the attempts of a request. The user can end them early. */
import { perSession } from '@/backend';
import { isNetworkOnline } from '@/device/network';

/** In milliseconds: how often a waiting request checks whether it can be sent. */
export const POLL_INTERVAL_MS = 2000;
const LONGEST_PAUSE_MS = 30_000;

const running = new Set<() => void>();

/** Waits, but never longer than 30 s. Resolves to whether `endRetryPauses` cut the wait short. */
export function pause(milliseconds: number): Promise<boolean> {
  return new Promise(resolve => {
    const end = (isCutShort: boolean) => {
      clearTimeout(timer);
      running.delete(cutShort);
      resolve(isCutShort);
    };
    const cutShort = () => end(true);
    const timer = setTimeout(() => end(false), Math.min(milliseconds, LONGEST_PAUSE_MS));
    running.add(cutShort);
  });
}

/** Waits 2, 4, 8 … seconds after 1, 2, 3 … unanswered attempts, and then until the phone is online. */
export async function pauseBeforeRetry(attempts: number): Promise<void> {
  let isCutShort = await pause(1000 * 2 ** attempts);
  while (!isCutShort && !isNetworkOnline()) isCutShort = await pause(POLL_INTERVAL_MS);
}

export function endRetryPauses(): void {
  for (const cutShort of [...running]) cutShort();
}

const unansweredAttempts = perSession(new Set<() => void>());

/**
 * Sends a request. If the user taps to retry before the answer comes, `resendUnanswered` sends the request a
 * second time. The first success counts. A failure of the second attempt is ignored: the backend may refuse
 * it just because the first attempt has succeeded.
 */
export function runResendableWhileUnanswered<T>(attempt: () => Promise<T>): Promise<T> {
  let repeat = () => {};
  return new Promise<T>((resolve, reject) => {
    repeat = () => attempt().then(resolve, () => {});
    unansweredAttempts.add(repeat);
    attempt().then(resolve, reject);
  }).finally(() => unansweredAttempts.delete(repeat));
}

export function resendUnanswered(): void {
  for (const repeat of [...unansweredAttempts]) repeat();
}
