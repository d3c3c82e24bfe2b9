/**
 * Loads a package whose native part is missing in some builds (Expo Go, the browser, tests). In these builds
 * it returns undefined. To add such a package:
 * - Call this function at the top level of a module. Inside another function, React Native would report the
 *   failed import as a fatal error, even inside a `try`.
 * - Add the package to `optionalPackages` in `metro.config.js`. Otherwise some modules of the package only
 *   run when they are first used, and nothing catches their errors.
 */
export function optional<T>(load: () => T): T | undefined {
  try {
    return load();
  } catch {
    return undefined;
  }
}
