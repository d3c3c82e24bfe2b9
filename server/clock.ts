let aheadBy = 0;

/** The backend's time: the real one, unless a test moved it. */
export const now = () => new Date(Date.now() + aheadBy);

export const moveClock = (milliseconds: number) => {
  aheadBy += milliseconds;
};
export const resetClock = () => {
  aheadBy = 0;
};
