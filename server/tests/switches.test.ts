/*
 * Checks two switches of the test backend: the one that disturbs matching requests, and the mail
 * list with its limits on who may read it.
 */
import assert from 'node:assert/strict';
import { get } from 'node:http';
import { networkInterfaces } from 'node:os';
import { after, before, test } from 'node:test';
import { setTimeout as wait } from 'node:timers/promises';
import { startBackend, type TestBackend } from './testBackend';

let backend: TestBackend;
before(async () => {
  backend = await startBackend();
});
after(() => backend.stop());

test('only a "lost" request is carried out, a "dropped" or "silent" one is not', async () => {
  const { ask } = await backend.signIn('new');
  // `lost` has to come last: its home stays, and the counts belong to the same user throughout.
  const cases = [
    ['dropped', 'broken', 0],
    ['silent', 'waiting', 0],
    ['lost', 'broken', 1],
  ] as const;
  for (const [kind, outcome, homes] of cases) {
    await backend.send('POST', '/switches/trouble', { kind, matching: 'property_create' });
    const creation = ask('mutation { property_create(address: {}) { property { id } } }').catch(
      () => 'broken',
    );
    // A silent request never settles, so half a second decides. The others get ten seconds to
    // break. With `ref: false` the losing timer does not keep the process alive.
    const patience = wait(kind === 'silent' ? 500 : 10_000, 'waiting', { ref: false });
    assert.equal(await Promise.race([creation, patience]), outcome, kind);
    assert.equal((await ask('{ me { propertyCount } }')).data.me.propertyCount, homes, kind);
  }
});

test('sent e-mails can be read only from this machine, and by no page of another origin', async () => {
  const { port, host } = new URL(backend.url());
  const status = (headers: Record<string, string>, hostname = 'localhost') =>
    new Promise((resolve, reject) => {
      get({ hostname, port, path: '/switches/mails', headers }, answer =>
        resolve(answer.resume().statusCode),
      ).on('error', reject);
    });
  assert.equal(await status({}), 200);
  assert.equal(await status({ origin: 'http://localhost:8081' }), 403);
  assert.equal(await status({ host: `foreign.example.test:${port}` }), 403);

  const inNetwork = Object.values(networkInterfaces())
    .flat()
    .find(card => card?.family === 'IPv4' && !card.internal);
  // Connects through the network address while the host header still names localhost, so the
  // header alone must not be enough. Without such an address the check is skipped.
  if (inNetwork) assert.equal(await status({ host }, inNetwork.address), 403);
});
