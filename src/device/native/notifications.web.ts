/**
 * Makes `Notifications` undefined in browsers, so shared code must check it before use.
 */
export const Notifications = undefined;
