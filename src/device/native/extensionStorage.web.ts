/**
 * Gives browsers undefined without a `require`, so the native package stays out of this module.
 */
export const ExtensionStorage = undefined;
