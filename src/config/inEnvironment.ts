import type { EnvironmentId } from './environments';

/**
 * Lets a test load modules as they are in a build for another environment:
 *
 *   const { drawerOrder } = inEnvironment('rendo-production', () => require('../drawer'));
 */
export function inEnvironment<T>(id: EnvironmentId | (string & {}), load: () => T): T {
  const before = process.env.APP_ENVIRONMENT;
  process.env.APP_ENVIRONMENT = id;
  try {
    let loaded: T | undefined;
    jest.isolateModules(() => {
      loaded = load();
    });
    return loaded as T;
  } finally {
    if (before === undefined) delete process.env.APP_ENVIRONMENT;
    else process.env.APP_ENVIRONMENT = before;
  }
}
