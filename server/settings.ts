import { join } from 'node:path';

export type Edition = 'abodely' | 'rendo';

const env = process.env;

/** Read from the environment once, when the backend starts. README.md explains each setting. */
export const settings = {
  port: Number(env.PORT ?? 4000),
  edition: (env.EDITION === 'rendo' ? 'rendo' : 'abodely') as Edition,
  dataDir: env.DATA_DIR ?? join(__dirname, 'data'),
  /**
   * The password of all seeded accounts. The default is only for development: anybody in the same network can
   * sign in with it.
   */
  seedPassword: env.SEED_PASSWORD ?? 'open-sesame',
  testSwitches: env.TEST_SWITCHES === '1',
};
