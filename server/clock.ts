let aheadBy = 0;

/** The backend's time: the real time, unless a test has moved the clock. */
export const now = () => new Date(Date.now() + aheadBy);

export const moveClock = (milliseconds: number) => {
  aheadBy += milliseconds;
};
export const resetClock = () => {
  aheadBy = 0;
};
