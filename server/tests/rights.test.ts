/*
 * Checks who may see or change a home, by letting four callers try the same things and comparing
 * their results with a table. `household` first builds the home with its members, invitation and
 * notifications. Each attempt is a function that takes a caller and returns something comparable:
 * a status code, a count or the visible data. The owner's view of the home is taken before and
 * after all attempts, so a change that was answered with an error but still carried out is noticed
 * too.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { type Answer, type Caller, startBackend, statusOf, type TestBackend } from './testBackend';

let backend: TestBackend;
before(async () => {
  backend = await startBackend();
});
after(() => backend.stop());

/**
 * For steps that must succeed: an error fails the test at once and shows the query. Attempts that
 * may be refused call `ask` directly instead.
 */
async function done({ ask }: Caller, query: string) {
  const { data, errors } = await ask(query);
  assert.deepEqual(errors, undefined, query);
  return data;
}

/**
 * The password has to equal the default of `signIn`, which is called here without one.
 */
async function newUser(name: string) {
  await backend.send('PUT', '/api/v1/auth/account', {
    email: `${name}@example.test`,
    password: 'secret-word',
  });
  return backend.signIn(name);
}

/**
 * Creates a home that no professional looks after. It has a member with read-only access, an open invitation,
 * and a former member whose access was revoked.
 */
async function household() {
  const [owner, reader, former] = [await newUser('olga'), await newUser('rita'), await newUser('fred')];
  // The phone number and the registered app give the owner something to hide. The `sender` attempt
  // later expects `null` and an empty list in their place.
  await done(
    owner,
    'mutation { me_update(email: "olga@example.test", firstName: "Olga", mobilePhone: "303-555-0100") { id } app_register(id: "phone") { id } }',
  );
  const { property: home } = (
    await done(
      owner,
      'mutation { made: property_create(address: {}) { property { id uuid assetGroups { id } } } }',
    )
  ).made;
  const group = home.assetGroups[0].id;
  const { asset: item } = (
    await done(
      owner,
      `mutation { made: asset_create(assetGroupId: "${group}", nickname: "Safe", imageLink: "https://example.test/safe.jpg") { asset { id uuid contents { id } } } }`,
    )
  ).made;
  const share = async (name: string, as: string) =>
    (
      await done(
        owner,
        `mutation { made: propertyAccess_create(propertyId: "${home.uuid}", shareType: ${as}, email: "${name}@example.test") { propertyAccess { id uuid } } }`,
      )
    ).made.propertyAccess;
  // This invitation is never accepted and so stays open. Both the attempt to see its sender and
  // the attempt to take its address depend on that.
  await share('invited', 'read_only');
  await share('rita', 'read_only');
  const access = await share('fred', 'full_access');
  for (const name of ['rita', 'fred'])
    await backend.send('POST', '/switches/accept-invitation', { email: `${name}@example.test` });

  // The reader and the former member each ask a question. Both are notified of the answer, and of a recall.
  // Then the former member loses access to the home, but keeps the notification of the answer, because it
  // belongs to no home.
  for (const member of [reader, former])
    await done(member, `mutation { askNewQuestion(assetId: "${item.uuid}", text: "Why?") { questionID } }`);
  await backend.send('POST', '/switches/answer-question');
  await backend.send('POST', '/switches/recall', { item: item.id });
  await done(
    owner,
    `mutation { propertyAccess_revoke(propertyAccessId: "${access.uuid}") { property { id } } }`,
  );
  return { owner, reader, former, home, group, item };
}

test('a stranger, a reader, a former member and an anonymous user see and change only what they may', async t => {
  const { owner, reader, former, home, group, item } = await household();
  // The order is fixed: stranger, reader, former member, anonymous. Every expected list in the
  // table has its four results in this order.
  const callers = [await backend.signIn('new'), reader, former, await backend.signIn('anonymous')];
  const pro = (await done(await backend.signIn('pro'), '{ me { uuid } }')).me.uuid;
  const file = item.contents[0].id;
  const ofHome = (fields: string) => `{ entity(id: "${home.id}") { ... on Property { ${fields} } } }`;

  type Try = (caller: Caller) => Promise<unknown>;
  const read =
    (query: string): Try =>
    async ({ ask }) =>
      statusOf(await ask(query));
  const change = (mutation: string) => read(`mutation { ${mutation} { __typename } }`);

  // Errors are not checked here, because three of the callers get no home at all. The optional
  // chaining turns that into `undefined`, the value in the table.
  const sender: Try = async ({ ask }) => {
    const { data }: Answer = await ask(
      ofHome(`propertyShareRequests { originator {
      firstName email mobilePhone property { id } propertyCount assetCount propertyRights { id } notifications { id } apps { id } } }`),
    );
    return data?.entity?.propertyShareRequests[0].originator;
  };
  const olga = {
    firstName: 'Olga',
    email: 'olga@example.test',
    mobilePhone: null,
    property: null,
    propertyCount: 0,
    assetCount: 0,
    propertyRights: [],
    notifications: [],
    apps: [],
  };

  // Turns each notification into its type followed by the names of the linked things that are not
  // null, such as "recalled_asset property group asset image". Ids are left out, and sorting makes
  // the order of arrival irrelevant. Types that begin with `task_` are dropped.
  const notifications: Try = async caller => {
    const { me } = await done(
      caller,
      '{ me { notifications { type property { id } group { id } asset { id } image { id } } } }',
    );
    return me.notifications
      .filter(({ type }: { type: string }) => !type.startsWith('task_'))
      .map(({ type, ...shown }: { type: string }) =>
        [type, ...Object.entries(shown).flatMap(([name, thing]) => (thing ? name : []))].join(' '),
      )
      .sort();
  };
  // The reader's answer notification still names the item and its image, while the former member's
  // is reduced to the bare type.
  const [answered, recalled] = ['rendo_question_answered', 'recalled_asset property group asset image'];

  // The task belongs to a home the caller has just created, so adding it is allowed. `done`
  // accepts no error, so a file the caller may not see has to be left out silently: 0 contents
  // instead of 1.
  const fileInOwnTask: Try = async caller => {
    const { made } = await done(
      caller,
      'mutation { made: property_create(address: {}) { property { uuid } } }',
    );
    const { task_add } = await done(
      caller,
      `mutation { task_add(propertyId: "${made.property.uuid}", task: { title: "Peek", contents: ["${file}"] }) { contents { id } } }`,
    );
    return task_add.contents.length;
  };

  // The referral itself must succeed for every caller. Its effect is read through the owner, whose
  // home must still have 0 sponsors.
  const professionalsAfterReferral: Try = async caller => {
    await done(caller, `mutation { userReferral_create(referrerId: "${pro}", type: pro) { __typename } }`);
    return (await done(owner, ofHome('sponsors { email }'))).entity.sponsors.length;
  };

  // Callers without access get 404, as if the home did not exist. The reader knows of it, and so
  // gets 200 for reading and 403 for changing.
  const readOnly = [404, 200, 404, 404];
  const refused = [404, 403, 404, 404];
  // biome-ignore format: a table
  const cases: [name: string, attempt: Try, strangerReaderFormerAnonymous: unknown[]][] = [
    ['the home by id', read(ofHome('id')), readOnly],
    ['the home by uuid', read(`{ lookupEntity(uuid: "${home.uuid}", typeName: "Property") { id } }`), readOnly],
    ['the home as their own', read(`{ me { property(propertyUuid: "${home.uuid}") { id } } }`), readOnly],
    ['a room', read(`{ entity(id: "${group}") { id } }`), readOnly],
    ['a file', read(`{ entity(id: "${file}") { id } }`), readOnly],
    ['a file through a task of their own', fileInOwnTask, [0, 1, 0, 0]],
    ['the owner through an open invitation', sender, [undefined, olga, undefined, undefined]],
    ['notifications', notifications, [[], [recalled, `${answered} asset image`], [answered], []]],
    ['renaming the home', change(`property_update(id: "${home.id}", address: {}, nickname: "Mine")`), refused],
    ['deleting it', change(`property_delete(id: "${home.id}")`), refused],
    ['sharing it', change(`propertyAccess_create(propertyId: "${home.uuid}", shareType: full_access, email: "a@example.test")`), refused],
    ['handing it over', change(`propertyTransferRequest_create(propertyId: "${home.id}", email: "a@example.test")`), refused],
    ['adding an item', change(`asset_create(assetGroupId: "${group}", nickname: "Lamp")`), refused],
    ['changing an item', change(`asset_update(id: "${item.id}", nickname: "Mine")`), refused],
    ['giving it a professional', professionalsAfterReferral, [0, 0, 0, 0]],
    ['taking the invited address', change('me_update(email: "invited@example.test")'), [400, 400, 400, 400]],
  ];
  const state = ofHome(
    'nickname propertyAccess { id } propertyTransferRequest { id } assetGroups { assets { nickname } }',
  );
  // Must be taken before the first attempt. If the home were deleted or renamed, or an item added,
  // the comparison at the end would fail.
  const untouched = await done(owner, state);
  for (const [name, attempt, expected] of cases) {
    await t.test(name, async () => assert.deepEqual(await Promise.all(callers.map(attempt)), expected));
  }
  assert.deepEqual(await done(owner, state), untouched);
});
