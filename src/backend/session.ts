let session = 0;

/** Changes when the user signs out: an answer to an earlier request belongs to nobody then. */
export const sessionNumber = () => session;

export function nextSession(): void {
  session += 1;
}
