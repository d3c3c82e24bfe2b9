/**
 * Stays undefined in browsers whether or not `hasServiceKey.analytics` is set, unlike on phones.
 */
export const Firebase = undefined;
