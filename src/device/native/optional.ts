/**
 * Loads a service whose native part some builds lack (Expo Go, the browser, tests): there the import itself
 * throws, and the service is undefined. Call it at the top of a module: the same error thrown later, on
 * first use, would count as a fatal one. For the same reason its package belongs among the
 * `optionalPackages` of `metro.config.js`.
 */
export function optional<T>(load: () => T): T | undefined {
  try {
    return load();
  } catch {
    return undefined;
  }
}
