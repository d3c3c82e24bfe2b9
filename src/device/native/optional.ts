/**
 * Loads a package whose native part is missing in some builds (Expo Go, the browser, tests). In these builds
 * the import throws, and this returns undefined. Call it at the top level of a module: an import that fails
 * later is reported as a fatal error, even inside a `try`. Add the package to `optionalPackages` in
 * `metro.config.js`, so that the whole package is loaded here, not on first use.
 */
export function optional<T>(load: () => T): T | undefined {
  try {
    return load();
  } catch {
    return undefined;
  }
}
