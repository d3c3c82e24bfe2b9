/**
 * Leaves `Branch` undefined in browsers, where `openedLinks.web.ts` reads the page address
 * instead.
 */
export const Branch = undefined;
