import { join } from 'node:path';

export type Edition = 'abodely' | 'rendo';

const env = process.env;

/** Read once; README.md lists them with their meaning. */
export const settings = {
  port: Number(env.PORT ?? 4000),
  edition: (env.EDITION === 'rendo' ? 'rendo' : 'abodely') as Edition,
  dataDir: env.DATA_DIR ?? join(__dirname, 'data'),
  /** Of every seeded account. A development default: phones in the same network can sign in with it too. */
  seedPassword: env.SEED_PASSWORD ?? 'open-sesame',
  testSwitches: env.TEST_SWITCHES === '1',
};
