/**
 * Stays a function, as on phones, so callers can call it first and then check the result.
 */
export const loadVolumeManager = () => undefined;
