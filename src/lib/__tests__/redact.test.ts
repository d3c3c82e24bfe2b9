/*
 * Checks that secrets are removed from log lines and events, while harmless values pass through
 * untouched. The same marker text stands for each secret, so one search of the line finds a leak
 * from any position.
 */
import { logger } from '../log';
import { redact, redactEvent } from '../redact';

test('no secret reaches a log line', () => {
  const write = jest.spyOn(console, 'log').mockImplementation(() => {});
  // The marker sits in JSON text, nested state, a form, a query parameter and a bearer token, as
  // each needs to be recognized in a different way.
  logger('test').info(
    'answer',
    { status: 200, body: '{"result":{"auth-token":"s3cret"}}' },
    {
      store: { auth: { refreshToken: 's3cret' }, orientation: 'PORTRAIT' },
      keystore: { 'abodely-password': 's3cret' },
    },
    { forms: { signin: { email: 'a@b.example', password: 's3cret' } }, deviceToken: 's3cret' },
    'GET https://maps.example/geocode?key=s3cret&lat=1 Bearer s3cret.s3cret',
    undefined,
  );
  const line = write.mock.calls[0]?.[0];
  expect(line).toMatch(/^INFO \[test\] - answer /);
  expect(line).toMatch(/a@b\.example.*PORTRAIT|PORTRAIT.*a@b\.example/);
  expect(line).toMatch(/nil$/);
  expect(line).not.toContain('s3cret');
  write.mockRestore();
});

// In an event, a secret can be a bare argument with no field name beside it, so these events lose
// all their arguments.
test.each([
  [['store-password-field-value', 's3cret']],
  [['get-keystore-success', 'abodely-password', 's3cret']],
  [['assoc-in', ['forms', 'signin', 'password'], 's3cret']],
  [['auth-login', { email: 'a@b.example', password: 's3cret' }]],
  [['http', { url: '/login', body: { email: 'a' } }]],
])('only the id of the event %j is logged', event => {
  expect(redactEvent(event)).toEqual([event[0], '<...>']);
});

// `toBe` compares identity, so even an equal copy would fail. The argument 'showPasswordHint' must
// not count as a secret.
test('a value without secrets stays the same object', () => {
  const event = ['toggle', 'showPasswordHint', true];
  expect(redactEvent(event)).toBe(event);
  const state = { session: { online: true }, keystore: null };
  expect(redact(state)).toBe(state);
});
