import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { startBackend, type TestBackend } from './testBackend';

let backend: TestBackend;
before(async () => {
  backend = await startBackend();
});
after(() => backend.stop());

test('requests from the app are answered more strictly than those from tools', async t => {
  const owner = await backend.signIn('owner');
  const { data } = await owner.ask(
    '{ me { property { id uuid assetGroups { id uuid assets { id uuid } } } } }',
  );
  const home = data.me.property;
  const [item] = home.assetGroups[0].assets;
  const noItem = 'lookupEntity(uuid: "00000000-0000-4000-8000-000000000000", typeName: "Asset")';

  /**
   * Each query is sent twice. `toApp` is the expected answer to the app, and `toTools` the one to any other
   * client. A pattern stands for an error with a matching message and no status code. A number stands for an
   * error with this status code.
   */
  // biome-ignore format: a table
  const cases: [name: string, question: string, toApp: RegExp | object, toTools: number | object][] = [
    ['a uuid for an id', `{ entity(id: "${home.uuid}") { id } }`, /takes an id/, { entity: { id: home.id } }],
    ['an id for a uuid', `mutation { asset_update(id: "${item.id}") { asset { id } } }`, /takes a uuid/, { asset_update: { asset: { id: item.id } } }],
    ['a refusal', '{ entity(id: "Asset-1") { id } }', /could not find/, 404],
    ['a lookup that finds nothing', `{ item: ${noItem} { id } }`, { item: null }, 404],
    ['empty lists', '{ one: searchTags(term: "??") { id } two: searchTags(term: "??") { id } }', { one: null, two: [] }, { one: [], two: [] }],
  ];
  for (const [name, question, toApp, toTools] of cases) {
    await t.test(name, async () => {
      const forApp = await owner.askAsApp(question);
      if (toApp instanceof RegExp) {
        assert.match(forApp.errors?.[0]?.message ?? '', toApp);
        assert.equal(forApp.errors?.[0]?.data, undefined);
      } else assert.deepEqual(forApp, { data: toApp });
      const forTools = await owner.ask(question);
      assert.deepEqual(forTools.errors?.[0]?.data?.status ?? forTools.data, toTools);
    });
  }
});

test('the answer to a token refresh leaves out whether the user has an account', async () => {
  const { refreshToken } = await backend.signIn('owner');
  const answer = await backend.send('POST', '/api/v1/auth/refresh-token', { 'refresh-token': refreshToken });
  const { result } = (await answer.json()) as { result: { user: object } };
  assert.deepEqual(Object.keys(result.user), ['id', 'email', 'tracking-id']);
});
