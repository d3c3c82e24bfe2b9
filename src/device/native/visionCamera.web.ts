/**
 * Replaces the camera package with undefined in browsers, without trying to load it.
 */
export const VisionCamera = undefined;
