/** Does nothing, because phones keep the cursor in its place by themselves. */
export const keepCursor = (_format: (text: string) => string): void => {};
