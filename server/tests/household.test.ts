import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { startBackend, type TestBackend } from './testBackend';

let backend: TestBackend;
before(async () => {
  backend = await startBackend();
});
after(() => backend.stop());

const homeFields = '{ me { property { id uuid nickname assetGroups { id uuid } } } }';

test('a home is read by its members only, and changed by those who may', async () => {
  const owner = await backend.signIn('owner');
  const before = (await owner.ask(homeFields)).data.me.property;
  const { id, uuid, assetGroups } = before;
  const read = [
    `{ entity(id: "${id}") { id } }`,
    `{ lookupEntity(uuid: "${uuid}", typeName: "Property") { id } }`,
    `{ me { property(propertyUuid: "${uuid}") { id } } }`,
    `{ entity(id: "${assetGroups[0].id}") { id } }`,
  ];
  const change = [
    `mutation { property_update(id: "${id}", address: {}, nickname: "Mine") { property { id } } }`,
    `mutation { property_delete(id: "${id}") { property { id } } }`,
    `mutation { propertyAccess_create(propertyId: "${uuid}", shareType: full_access, email: "a@example.test") { property { id } } }`,
    `mutation { propertyTransferRequest_create(propertyId: "${id}", email: "a@example.test") { propertyTransferRequest { id } } }`,
    `mutation { asset_create(assetGroupId: "${assetGroups[0].id}", nickname: "Lamp") { asset { id } } }`,
  ];
  const outcomes = async (name: string, queries: string[]) => {
    const { ask } = await backend.signIn(name);
    const answers = await Promise.all(queries.map(query => ask(query)));
    return answers.map(({ errors }) => errors?.[0]?.data.status ?? 'done');
  };

  assert.deepEqual(
    await outcomes('reader', read),
    read.map(() => 'done'),
  );
  assert.deepEqual(
    await outcomes('reader', change),
    change.map(() => 403),
  );
  assert.deepEqual(
    await outcomes('new', [...read, ...change]),
    [...read, ...change].map(() => 404),
  );
  assert.deepEqual((await owner.ask(homeFields)).data.me.property, before);
});

test('a photographed label is read, still being read, or unreadable when the app looks again', async () => {
  const { ask } = await backend.signIn('owner');
  const { data } = await ask(homeFields);
  const courses = ['found', 'slow', 'rejected'];
  await backend.send('POST', '/switches/labels', { courses });
  const uuids: string[] = [];
  for (const course of courses) {
    const created = await ask(
      `mutation ($group: ID!, $link: URL) {
        asset_create(assetGroupId: $group, nameplateLink: $link) { asset { uuid alertStatus } } }`,
      { group: data.me.property.assetGroups[0].id, link: `https://example.test/${course}.jpg` },
    );
    assert.equal(created.data.asset_create.asset.alertStatus, 'processing');
    uuids.push(created.data.asset_create.asset.uuid);
  }
  const look = async (seconds: number) => {
    await backend.send('POST', '/switches/clock', { minutes: seconds / 60 });
    const query = `query ($uuid: UUID!) { item: lookupEntity(uuid: $uuid, typeName: "Asset") { ... on Asset {
      alertStatus transcriptionStatus rejectionCode model { id } } } }`;
    const answers = await Promise.all(uuids.map(uuid => ask(query, { uuid })));
    return answers.map(({ data: { item } }) => ({ ...item, model: item.model !== null }));
  };
  const found = { alertStatus: null, transcriptionStatus: 'complete', rejectionCode: null, model: true };
  const waiting = { ...found, alertStatus: 'processing', transcriptionStatus: 'pending', model: false };
  const rejected = {
    ...waiting,
    alertStatus: 'errored',
    transcriptionStatus: 'rejected',
    rejectionCode: 'N4',
  };
  assert.deepEqual(await look(6), [found, waiting, rejected]);
  assert.deepEqual(await look(60), [found, found, rejected]);
});

test('what was answered outlives the end of the process', async () => {
  const { ask } = await backend.signIn('owner');
  const group = (await ask(homeFields)).data.me.property.assetGroups[1];
  const kept: string[] = [];
  const create = async (name: string) => {
    const { data } = await ask(
      'mutation ($group: ID!, $name: String) { asset_create(assetGroupId: $group, nickname: $name) { asset { uuid } } }',
      { group: group.id, name },
    );
    kept.push(data.asset_create.asset.uuid);
    if (kept.length === 50) await backend.killAndRestart();
  };
  const tenInARow = async (_: unknown, row: number) => {
    for (let box = 0; box < 10; box += 1) await create(`Box ${row}${box}`);
  };
  const rows = await Promise.allSettled(Array.from({ length: 10 }, tenInARow));
  assert.ok(
    rows.some(({ status }) => status === 'rejected'),
    'the process ended too late',
  );

  const { data } = await ask(
    `{ lookupEntity(uuid: "${group.uuid}", typeName: "AssetGroup") { ... on AssetGroup { assets { uuid } } } }`,
  );
  const found = new Set(data.lookupEntity.assets.map(({ uuid }: { uuid: string }) => uuid));
  assert.deepEqual(
    kept.filter(uuid => !found.has(uuid)),
    [],
  );
});
