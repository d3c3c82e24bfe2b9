let session = 0;

/** Changes when the user signs out. If it has changed when an answer arrives, the answer must be dropped. */
export const sessionNumber = () => session;

export function nextSession(): void {
  session += 1;
}
