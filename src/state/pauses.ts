/** The waits between the tries of a request. The user can cut them short. */
import { isNetworkOnline } from '@/device/network';

/** How often a request that waits for something looks whether it can go out. */
export const POLL_INTERVAL_MS = 2000;
const LONGEST_PAUSE_MS = 30_000;

const running = new Set<() => void>();

/** Waits, never longer than 30 s. Resolves to whether it was cut short. */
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

/** After so many tries without an answer: waits 2, 4, 8 … seconds, and then for the connection. */
export async function pauseBeforeRetry(attempts: number): Promise<void> {
  let isCutShort = await pause(1000 * 2 ** attempts);
  while (!isCutShort && !isNetworkOnline()) isCutShort = await pause(POLL_INTERVAL_MS);
}

export function endRetryPauses(): void {
  for (const cutShort of [...running]) cutShort();
}

const unansweredAttempts = new Set<() => void>();

/**
 * A try that the user need not sit out, should the backend stay silent: `resendUnanswered` makes another beside
 * it. That one counts only when it succeeds, as it may be refused just because the first one got through.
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
