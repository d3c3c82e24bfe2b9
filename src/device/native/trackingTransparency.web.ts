/**
 * Provides no tracking prompt in browsers: code that imports this must cope with undefined.
 */
export const TrackingTransparency = undefined;
