import { type ChildProcess, spawn } from 'node:child_process';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

export interface Answer {
  // biome-ignore lint/suspicious/noExplicitAny: tests read answers of any form
  data: any;
  errors?: { message: string; data?: { status: number } }[];
}

/** Starts a backend process for one test file, with new data and on a free port. */
export async function startBackend(env: Record<string, string> = {}) {
  const dataDir = env.DATA_DIR ?? mkdtempSync(join(tmpdir(), 'household-'));
  let child: ChildProcess;
  let base = '';

  async function start() {
    child = spawn(process.execPath, ['--import', 'tsx', join(__dirname, '../index.ts')], {
      env: {
        ...process.env,
        PORT: '0',
        DATA_DIR: dataDir,
        TEST_SWITCHES: '1',
        SEED_PASSWORD: 'secret-word',
        ...env,
      },
      stdio: ['ignore', 'pipe', 'inherit'],
    });
    base = await new Promise<string>((resolve, reject) => {
      child.once('exit', code => reject(new Error(`The backend ended with ${code}`)));
      child.stdout?.on('data', text => {
        const [address] = /http:\/\/localhost:\d+$/m.exec(String(text)) ?? [];
        if (address && String(text).includes('listens')) resolve(address);
      });
    });
  }

  const end = (signal: NodeJS.Signals) =>
    new Promise<void>(resolve => {
      child.removeAllListeners('exit');
      child.once('exit', () => resolve());
      child.kill(signal);
    });

  const send = (method: string, path: string, body?: unknown, token?: string, more?: object) =>
    fetch(base + path, {
      method,
      headers: {
        'content-type': 'application/json',
        ...(token && { authorization: `Bearer ${token}` }),
        ...more,
      },
      body: body === undefined ? undefined : JSON.stringify(body),
    });

  const signIn = async (name: string, password = 'secret-word') => {
    const answer = await send('POST', '/api/v1/auth/login', { email: `${name}@example.test`, password });
    const { result } = (await answer.json()) as {
      result?: { 'auth-token': string; 'refresh-token': string };
    };
    const token = result?.['auth-token'] ?? '';
    const asking =
      (headers?: object) =>
      async (query: string, variables?: object): Promise<Answer> => {
        const answer = await send('POST', '/graphql/2022-06-06', { query, variables }, token, headers);
        return answer.json() as Promise<Answer>;
      };
    return {
      token,
      refreshToken: result?.['refresh-token'] ?? '',
      ask: asking(),
      /** Sends a query as the app does, so that the stricter rules of `strict.ts` apply. */
      askAsApp: asking({ 'x-abodely-client-name': 'mobile' }),
    };
  };

  await start();
  return {
    send,
    signIn,
    dataDir,
    url: () => base,
    /** Kills the process, so that it has no chance to save or clean up anything, and starts it again. */
    killAndRestart: async () => {
      await end('SIGKILL');
      await start();
    },
    /** Ends the process, but keeps its data. */
    end: () => end('SIGTERM'),
    stop: async () => {
      await end('SIGTERM');
      rmSync(dataDir, { recursive: true, force: true });
    },
  };
}

export type TestBackend = Awaited<ReturnType<typeof startBackend>>;
export type Caller = Awaited<ReturnType<TestBackend['signIn']>>;

export const statusOf = ({ errors }: Answer) => errors?.[0]?.data?.status ?? 200;
