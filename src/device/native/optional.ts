/**
 * Loads a package whose native part is missing in some builds (Expo Go, the browser, tests). In these builds
 * it returns undefined. To add such a package:
 * - Call this function at the top level of a module. An import that fails later is reported as a fatal error,
 *   even inside a `try`.
 * - Add the package to `optionalPackages` in `metro.config.js`. Otherwise parts of it are only loaded later,
 *   where nothing catches the error.
 */
export function optional<T>(load: () => T): T | undefined {
  try {
    return load();
  } catch {
    return undefined;
  }
}
