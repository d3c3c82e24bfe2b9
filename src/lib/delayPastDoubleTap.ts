const doubleTapMs = 500;

/**
 * Runs `work`, but takes at least as long as a double tap. Use it between two dialogs: otherwise the second
 * tap could press a button of the second dialog.
 */
export async function delayPastDoubleTap<T>(work: Promise<T>): Promise<T> {
  const [result] = await Promise.all([work, new Promise(resolve => setTimeout(resolve, doubleTapMs))]);
  return result;
}
