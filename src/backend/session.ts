let session = 0;

/** Changes when the user signs out. If the number differs before and after a request, drop the answer. */
export const sessionNumber = () => session;

export function nextSession(): void {
  session += 1;
}
