/** Phones do this by themselves. */
export const keepCursor = (_format: (text: string) => string): void => {};
