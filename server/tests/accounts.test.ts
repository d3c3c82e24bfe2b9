/*
 * Checks the registration, confirmation and deletion of accounts over HTTP. The tests share one
 * backend, so each uses its own e-mail addresses, and the switches' outbox supplies the
 * confirmation links.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { startBackend, statusOf, type TestBackend } from './testBackend';

let backend: TestBackend;
before(async () => {
  backend = await startBackend({ EDITION: 'rendo' });
});
after(() => backend.stop());

const register = (email: string, password = 'secret-word') =>
  backend.send('PUT', '/api/v1/auth/account', { email, password });

test('a confirmation link confirms only the registration it was sent for', async () => {
  await register('vera@example.test', 'first-word');
  await register('vera@example.test', 'second-word');
  // The outbox lists the newest mail first, so the second registration's link comes before the
  // first's.
  const [second, first] = (await (await backend.send('GET', '/switches/mails')).json()) as { path: string }[];

  assert.equal((await backend.send('GET', first?.path ?? '')).status, 404);
  assert.equal((await backend.signIn('vera', 'second-word')).token, '');
  await backend.send('GET', second?.path ?? '');
  assert.notEqual((await backend.signIn('vera', 'second-word')).token, '');
});

test('an overlong e-mail address is refused at once', { timeout: 5000 }, async () => {
  // The first address has 263 characters. The second has 99,003, mostly dots, so a slow pattern
  // match would exceed the time limit.
  for (const email of [`${'a'.repeat(250)}@example.test`, `a@${'.'.repeat(99_000)}@`]) {
    assert.equal((await register(email)).status, 400);
  }
});

test('a save after deleting the account is refused, and its e-mail address can be registered again', async () => {
  const { ask } = await backend.signIn('new');
  // GraphQL runs the top-level fields of a mutation in order, so `me_update` comes after the
  // deletion.
  const answer = await ask(
    'mutation { me_delete { id } me_update(email: "new@example.test", firstName: "Nia") { id } }',
  );
  assert.equal(statusOf(answer), 404);
  assert.equal((await register('new@example.test')).status, 200);
});
