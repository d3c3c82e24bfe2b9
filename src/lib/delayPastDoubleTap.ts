const doubleTapMs = 500;

/**
 * Returns the result of `work`, but not before a double tap would be over. Use it for work between two
 * dialogs: if the second dialog opened sooner, a double tap could press the buttons of both.
 */
export async function delayPastDoubleTap<T>(work: Promise<T>): Promise<T> {
  const [result] = await Promise.all([work, new Promise(resolve => setTimeout(resolve, doubleTapMs))]);
  return result;
}
