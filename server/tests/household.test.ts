/*
 * Drives a real backend process over HTTP and checks how it handles a household's items, tasks,
 * limits, shared data, reports and reminders. One process and one data folder serve the whole run,
 * so homes, items and switch settings carry over from one test to the next. A typical test signs
 * in, sends mutations and reads the outcome back with a separate query. Label results and the
 * passing of time are steered by posts to `/switches/...` instead of real waiting.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { startBackend, statusOf, type TestBackend } from './testBackend';

let backend: TestBackend;
before(async () => {
  backend = await startBackend();
});
after(() => backend.stop());

const homeFields = '{ me { property { id uuid nickname assetGroups { id uuid } } } }';

test('a photographed label is read, still being read, or unreadable when the app looks again', async () => {
  const { ask } = await backend.signIn('owner');
  const { data } = await ask(homeFields);
  // The order of this list matters: it is posted before the items exist, the items are then
  // created one at a time in the same order, and both expected lists at the end follow it.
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
  // The switch takes minutes, so 6 seconds are sent as 0.1 and 60 seconds as 1. `Promise.all`
  // keeps the order of `uuids`, whichever answer comes first. The model is reduced to whether
  // there is one, so the expected objects need no id.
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
  // Only the slow item differs between the two looks: it equals `waiting` at first and `found`
  // later. The rejected one must not change.
  assert.deepEqual(await look(6), [found, waiting, rejected]);
  assert.deepEqual(await look(60), [found, found, rejected]);
});

test('a corrected item keeps what was typed', async t => {
  const { ask } = await backend.signIn('owner');
  const group = (await ask(homeFields)).data.me.property.assetGroups[0].id;
  const photo = 'nameplateLink: "https://example.test/label.jpg"';
  const dryer = `manufacturerName: "Wrenmoor", modelNumber: "DM4500HG", ${photo}`;
  const unread = `tagName: "Toaster", ${photo}`;
  const misspelt = 'manufacturerName: "Wrenmore", modelNumber: "DM-45"';
  // These fragments are GraphQL arguments that the rows combine as text: `created` goes into
  // `asset_create` and `change` into `asset_update`. The last four columns are the expected tag
  // name, whether a model is linked, and the numbers of recalls and tasks.
  const [typo, otherProduct] = ['requestTranscription: false', 'requestTranscription: true'];

  // biome-ignore format: a table
  const cases: [name: string, created: string, change: string, typed: string | RegExp, kind: string, isFound: boolean, recalls: number, tasks: number][] = [
    ['a typo', dryer, `${misspelt}, ${typo}`, 'Wrenmore DM-45', 'Clothes Dryer', true, 1, 1],
    ['a typo while the label is read', unread, `${misspelt}, ${typo}`, 'Wrenmore DM-45', 'Toaster', false, 0, 0],
    ['another product', dryer, `modelNumber: "WM4500HW", ${otherProduct}`, 'Wrenmoor WM4500HW Washing Machine', 'Washing Machine', true, 0, 2],
    ['another product with a name of its own', `${dryer}, tagName: "Spinner"`, `modelNumber: "WM4500HW", ${otherProduct}`, 'Wrenmoor WM4500HW Spinner', 'Washing Machine', true, 0, 2],
    ['an unknown product', dryer, `${misspelt}, tagName: "Toaster", ${otherProduct}`, 'Wrenmore DM-45', 'Toaster', false, 0, 0],
    ['no label to read again', `${misspelt}, tagName: "Toaster"`, otherProduct, 'Wrenmore DM-45', 'Toaster', false, 0, 0],
    ['nothing typed, so the old label is read again', unread, otherProduct, /^(?!null)/, 'Toaster', true, 0, 0],
    ['a new label, which is always read', `${misspelt}, tagName: "Toaster"`, `${photo}, ${typo}`, /^(?!Wrenmore)/, 'Toaster', true, 0, 0],
  ];
  // Two entries for each row, so 8 rows post `found` 16 times. That is enough for one reading at
  // creation and another after the change.
  await backend.send('POST', '/switches/labels', { courses: cases.flatMap(() => ['found', 'found']) });
  for (const [name, created, change, typed, kind, isFound, recalls, tasks] of cases) {
    await t.test(name, async () => {
      const { data } = await ask(
        `mutation { asset_create(assetGroupId: "${group}", ${created}) { asset { id } } }`,
      );
      const { id } = data.asset_create.asset;
      // A refused update would leave the typed values as they were and could pass for a correct
      // result, so the status is checked first.
      assert.equal(
        statusOf(await ask(`mutation { asset_update(id: "${id}", ${change}) { asset { id } } }`)),
        200,
      );
      await backend.send('POST', '/switches/clock', { minutes: 2 });
      const { item } = (
        await ask(`{ item: entity(id: "${id}") { ... on Asset {
        manufacturerName modelNumber tagName transcriptionStatus tag { name } model { id } recalls { id } tasks { id } } } }`)
      ).data;
      // A missing value is printed as the word "null", which is why `/^(?!null)/` means that the
      // manufacturer was filled in. A plain string may match anywhere, so 'Wrenmore DM-45' also
      // accepts a tag name after it.
      assert.match(`${item.manufacturerName} ${item.modelNumber} ${item.tagName}`, new RegExp(typed));
      assert.deepEqual(
        [
          item.transcriptionStatus,
          item.tag?.name,
          item.model !== null,
          item.recalls.length,
          item.tasks.length,
        ],
        ['complete', kind, isFound, recalls, tasks],
      );
    });
  }
  // A failed subtest does not reject the awaited `t.test`, so this line is reached even then, and
  // the switches do not stay set for the tests below.
  await backend.send('POST', '/switches/reset');
});

test('while its label is read, an item becomes another kind and keeps only the task that was snoozed', async () => {
  const { ask } = await backend.signIn('owner');
  const group = (await ask(homeFields)).data.me.property.assetGroups[0].id;
  const washer = 'manufacturerName: "Wrenmoor", modelNumber: "WM3200", tagName: "Washing machine"';
  const created = await ask(
    `mutation { asset_create(assetGroupId: "${group}", ${washer}) { asset { id uuid tasks { uuid } } } }`,
  );
  const { id, uuid, tasks } = created.data.asset_create.asset;
  // The snooze has to come before the label is identified, because it is what sets this task apart
  // from the washer's others. It takes the task's uuid, whereas `asset_update` below takes the
  // item's id.
  await ask(`mutation { task_snooze(taskId: "${tasks[0].uuid}", until: nextMonth) { uuid } }`);
  await ask(
    `mutation { asset_update(id: "${id}", nameplateLink: "https://example.test/1.jpg") { asset { id } } }`,
  );
  await backend.send('POST', '/switches/identify', { item: uuid, model: 'Wrenmoor DM4500HW' });
  const { data } = await ask(`{ item: entity(id: "${id}") { ... on Asset { tagName tasks { title } } } }`);
  // The snoozed task comes first and the dryer's task second. `deepEqual` also compares order and
  // length, so a leftover washer task would fail here.
  assert.deepEqual(data.item, {
    tagName: 'Clothes Dryer',
    tasks: [{ title: 'Run a cleaning cycle' }, { title: 'Clean the vent duct' }],
  });
});

test('values that later calculations could not handle are refused', async () => {
  const { ask } = await backend.signIn('owner');
  const [item] = (await ask('{ me { property { assetGroups { assets { id uuid } } } } }')).data.me.property
    .assetGroups[0].assets;
  const update = (fields: string) => `asset_update(id: "${item.id}", ${fields})`;
  // A JavaScript date reaches only 100 million days either side of 1970, so 2,000,000,000 years,
  // or as many days back, lies far outside. A repeat of 0 days would never get to a later date.
  const changes = [
    update('manufacturerWarranty: { duration: { unit: years, value: 2000000000 } }'),
    update('extendedWarranty: { duration: { unit: days, value: -2000000000 } }'),
    update('purchase: { date: { day: 1, month: 1, year: 2000000000 } }'),
    `task_add(assetId: "${item.uuid}", task: { title: "Dust", repeat: { unit: days, value: 0 } })`,
  ];
  for (const change of changes)
    assert.equal(statusOf(await ask(`mutation { ${change} { __typename } }`)), 400, change);
});

test('two backends on one data folder keep the changes of both', async t => {
  const second = await startBackend({ DATA_DIR: backend.dataDir, EDITION: 'rendo' });
  // `end` keeps the data folder. `stop` would delete it while the first backend still uses it.
  t.after(second.end);
  const callers = await Promise.all([backend.signIn('pro'), second.signIn('pro')]);
  await Promise.all(
    callers.flatMap(({ ask }, side) =>
      Array.from({ length: 40 }, (_, phone) =>
        ask(`mutation { app_register(id: "${side}-${phone}") { id } }`),
      ),
    ),
  );
  // Two sides with 40 registrations each make 80. The ids run from "0-0" to "1-39" without a
  // duplicate, so a lower number means that one process overwrote a change of the other.
  assert.equal((await callers[0].ask('{ me { apps { id } } }')).data.me.apps.length, 80);
});

test('an answered change survives the end of the process', async () => {
  const { ask } = await backend.signIn('owner');
  const group = (await ask(homeFields)).data.me.property.assetGroups[1];
  const kept: string[] = [];
  const create = async (name: string) => {
    const { data } = await ask(
      'mutation ($group: ID!, $name: String) { asset_create(assetGroupId: $group, nickname: $name) { asset { uuid } } }',
      { group: group.id, name },
    );
    // A uuid is noted only once its answer has arrived. The push and the check run without a pause
    // between them, so exactly one row sees the length 50 and restarts the backend.
    kept.push(data.asset_create.asset.uuid);
    if (kept.length === 50) await backend.killAndRestart();
  };
  // Each row waits for one box before it asks for the next, so ten requests at most are open
  // together, and the kill hits the other rows in the middle of theirs.
  const tenInARow = async (_: unknown, row: number) => {
    for (let box = 0; box < 10; box += 1) await create(`Box ${row}${box}`);
  };
  // `allSettled` is needed because the interrupted rows reject. At least one must do so, otherwise
  // the kill interrupted nothing and the test would prove little.
  const rows = await Promise.allSettled(Array.from({ length: 10 }, tenInARow));
  assert.ok(
    rows.some(({ status }) => status === 'rejected'),
    'the process ended too late',
  );

  const { data } = await ask(
    `{ lookupEntity(uuid: "${group.uuid}", typeName: "AssetGroup") { ... on AssetGroup { assets { uuid } } } }`,
  );
  const found = new Set(data.lookupEntity.assets.map(({ uuid }: { uuid: string }) => uuid));
  // The comparison goes one way only. A box that was stored but whose answer got lost may exist
  // without being in `kept`.
  assert.deepEqual(
    kept.filter(uuid => !found.has(uuid)),
    [],
  );
});

test("a new report replaces the previous one among the home's documents", async () => {
  const { ask } = await backend.signIn('pro');
  const { uuid } = (await ask(homeFields)).data.me.property;
  const request = () => ask(`mutation { generatePropertyReport(id: "${uuid}") { success } }`);
  await request();
  await request();
  const { data } = await ask('{ me { property { contents(category: document) { link } } } }');
  assert.equal(data.me.property.contents.length, 1);
  // The link is fetched without a token. The `s` flag lets the dot cross line breaks, since the
  // text lies many lines after the PDF header.
  assert.match(await (await fetch(data.me.property.contents[0].link)).text(), /^%PDF.*IB-2100/s);
});

test('the reminder of a task that has moved names its new place', async () => {
  const { ask } = await backend.signIn('owner');
  const feed = async () =>
    (
      await ask(
        '{ me { notifications { id task { uuid } asset { uuid } group { uuid } property { uuid } } } }',
      )
    ).data.me.notifications;
  const reminder = (await feed()).find(({ task, asset }: Record<string, unknown>) => task && asset);
  // Only the home is given as the target, so the task leaves its item and group but stays in the
  // same property. The reminder must therefore keep its id, task and property, and lose just the
  // other two.
  await ask('mutation ($task: UUID!, $home: UUID) { task_move(taskId: $task, propertyId: $home) { uuid } }', {
    task: reminder.task.uuid,
    home: reminder.property.uuid,
  });
  const moved = (await feed()).find(({ id }: { id: string }) => id === reminder.id);
  assert.deepEqual(moved, { ...reminder, asset: null, group: null });
});
