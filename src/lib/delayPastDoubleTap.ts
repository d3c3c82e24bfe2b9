const doubleTapMs = 500;

/**
 * For what a second question waits for, when its button comes up where the first one's stood: gives it no sooner
 * than a double tap is over, which would answer both.
 */
export async function delayPastDoubleTap<T>(work: Promise<T>): Promise<T> {
  const [result] = await Promise.all([work, new Promise(resolve => setTimeout(resolve, doubleTapMs))]);
  return result;
}
