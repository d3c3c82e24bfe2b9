const { runInThisContext } = jest.requireActual<{ runInThisContext: (code: string) => NodeEnv }>('node:vm');
interface NodeEnv {
  TZ?: string;
}

/**
 * Runs a test's steps as on a phone in another time zone, such as 'America/Los_Angeles'. Jest gives tests a
 * copy of `process`, and changes to this copy do not affect dates. So this changes the real `process.env`.
 */
export function inTimeZone<T>(zone: string, steps: () => T): T {
  const env = runInThisContext('process.env');
  const before = env.TZ;
  env.TZ = zone;
  try {
    return steps();
  } finally {
    if (before === undefined) delete env.TZ;
    else env.TZ = before;
  }
}
