/*
 * Plays one long scenario against a backend that it starts itself. The steps take their variables
 * from a snapshot of the seeded home, read once at the start, and from the answers to earlier
 * steps. So a property, item or task that one step creates can be changed and deleted by later
 * ones, and the order of `cases` is part of the test. Afterwards the registry is compared with the
 * cases, so that a new document cannot stay untested unnoticed.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { type DocumentNode, print } from 'graphql';
import { startBackend, type TestBackend } from './testBackend';

type Documents = Record<string, DocumentNode>;
/**
 * The app's queries and mutations. They are loaded with `require`, because with `import` the compiler would
 * also check their types, which takes longer than checking this whole backend.
 */
const {
  queryDocuments,
  mutationDocuments,
}: Record<string, Documents> = require('../../src/backend/registry');

// Sends every GraphQL document of the app as the seeded owner, and expects answers without errors. The
// variables contain ids and uuids exactly where the app sends them.

let backend: TestBackend;
let owner: Awaited<ReturnType<TestBackend['signIn']>>;
before(async () => {
  backend = await startBackend();
  // This one session serves the lookup and all the cases. It has to last until
  // `mutation/current-user-delete`, which must stay the final case, because any case after it
  // would act for a deleted account.
  owner = await backend.signIn('owner');
});
after(() => backend.stop());

/** Finds the records of the seeded home that the variables below refer to. */
async function findThings() {
  // Both `id` and `uuid` are requested because the documents differ in which one they take:
  // `query/property` is sent `home.id`, but `query/all-assets` is sent `home.uuid`. Whatever a
  // case reads from `things` has to be requested here, and changes made by later cases do not show
  // up in it.
  const { data } = await owner.ask(`{ me {
    id uuid email notifications(limit: 1) { id }
    property {
      id uuid sponsors { email }
      serviceProviders { id readOnly }
      contents { id }
      assetGroups { id uuid name suggestedAssets { uuid } assets {
        id uuid nickname tagName tag { uuid } model { uuid } recalls { id } tasks { uuid } contents { id category } } }
    }
  } }`);
  const home = data.me.property;
  // Groups and items are picked by position, so these names depend on the seeded order. The first
  // group needs a suggested item, and its first item needs a tag, a model and a task. The cases
  // read these without a check, so if one is absent, a case throws before it sends anything.
  const kitchen = home.assetGroups[0];
  const garage = home.assetGroups[2];
  const items = home.assetGroups.flatMap((group: { assets: unknown[] }) => group.assets);
  // Reading `recalls.length` needs empty lists to arrive as lists, but `answerForApp` replaces the
  // first, third, fifth and so on by null, so this lookup uses `ask` and not `askAsApp`. If no
  // item has a recall, the result is undefined, and `mutation/recall-status-update` fails.
  const withRecall = items.find((item: { recalls: unknown[] }) => item.recalls.length > 0);
  const [fridge, stove] = kitchen.assets;
  return { me: data.me, home, kitchen, garage, fridge, stove, withRecall };
}
type Things = Awaited<ReturnType<typeof findThings>>;

const address = { locality: 'Denver', region: 'CO', postalCode: '80202', country: 'USA' };

// biome-ignore lint/suspicious/noExplicitAny: the answers have many forms
type Previous = Record<string, any>;

/** The documents are sent in this order: later cases change or delete what earlier ones have created. */
const cases: [key: string, variables: (things: Things, previous: Previous) => object][] = [
  ['query/properties', () => ({})],
  ['query/homes', () => ({})],
  ['query/existence', ({ fridge }) => ({ uuid: fridge.uuid, typeName: 'Asset' })],
  ['query/property', ({ home }) => ({ id: home.id })],
  ['query/property-by-uuid', ({ home }) => ({ uuid: home.uuid })],
  ['query/property-content-count', ({ home }) => ({ id: home.id })],
  ['query/property-content', ({ home }) => ({ id: home.id })],
  ['query/property-groups', ({ home }) => ({ id: home.id })],
  ['query/change-parent-screen-query', () => ({})],
  ['query/property-asset-status-summary', ({ home }) => ({ id: home.uuid })],
  ['query/property-asset-status-summary-tasks', ({ home }) => ({ id: home.uuid })],
  ['query/property-asset-status-summary-warranty', ({ home }) => ({ id: home.uuid })],
  ['query/initial-data', () => ({})],
  ['query/notifications', () => ({ limit: 110 })],
  ['query/account', () => ({})],
  ['query/asset-groups', ({ home }) => ({ propertyId: home.id })],
  ['query/zip-lookup', () => ({ zipcode: '80302' })],
  ['query/entity-search-query', () => ({ term: 'quell', type: 'Manufacturer' })],
  ['query/search-models', () => ({ manufacturerName: 'Quellbridge', modelNumber: 'QRF-2410' })],
  ['query/all-contents', ({ home }) => ({ id: home.uuid, category: 'image' })],
  [
    'query/place-contents',
    ({ kitchen }) => ({ uuid: kitchen.uuid, typeName: 'AssetGroup', category: 'image' }),
  ],
  ['query/all-assets', ({ home }) => ({ id: home.uuid })],
  ['query/all-content-for-property', ({ home }) => ({ id: home.uuid })],
  ['query/all-content-for-properties', ({ home }) => ({ id: home.uuid })],
  ['query/asset-group', ({ kitchen }) => ({ id: kitchen.uuid })],
  ['query/service-providers', ({ home }) => ({ selectedPropertyId: home.id })],
  ['query/tag', ({ fridge }) => ({ id: fridge.tag.uuid })],
  ['query/asset', ({ fridge }) => ({ id: fridge.uuid })],
  ['query/system-status', () => ({})],
  ['query/email-address-available', () => ({ email: 'somebody@example.test' })],
  ['query/task', ({ fridge }) => ({ id: fridge.tasks[0].uuid, scopeId: fridge.uuid, scopeName: 'Asset' })],
  ['query/timeline', ({ home }) => ({ id: home.id })],
  ['query/promos', () => ({})],
  ['query/questions-and-answers', ({ fridge }) => ({ modelUuid: fridge.model.uuid })],
  ['query/question', () => ({ questionId: '1001' })],
  ['query/thumbtack-pros', ({ fridge }) => ({ zipcode: '80302', assetId: fridge.uuid })],

  ['mutation/account', ({ me }) => ({ firstName: 'Ada', lastName: 'Marlow', email: me.email })],
  ['mutation/profile-update', ({ me }) => ({ email: me.email, tagLine: 'At home', address })],
  ['mutation/app-register-mutation', () => ({ id: 'phone-1', platform: 'ios', deviceToken: 'one' })],
  ['mutation/app-update-device-token', () => ({ id: 'phone-1', deviceToken: 'two' })],
  ['mutation/app-delete-device-token', () => ({ id: 'phone-1', deviceToken: 'two' })],
  ['mutation/request-user-asset-export', () => ({})],
  ['mutation/set-notification-read', ({ me }) => ({ ids: [me.notifications[0].id] })],

  ['mutation/property-create', () => ({ address, nickname: 'Garden house' })],
  [
    'mutation/property-update',
    (_, { property_create }) => ({ id: property_create.property.id, address, nickname: 'Shed' }),
  ],
  [
    'mutation/property-transfer-request-mutation',
    (_, { property_create }) => ({ id: property_create.property.id, email: 'new@example.test' }),
  ],
  [
    'mutation/property-transfer-cancel-mutation',
    (_, { property_create }) => ({ id: property_create.property.id }),
  ],
  ['mutation/generate-property-report', ({ home }) => ({ id: home.uuid })],
  ['mutation/property-delete', (_, { property_create }) => ({ id: property_create.property.id })],
  [
    'mutation/property-access-create',
    ({ home }) => ({ propertyId: home.uuid, shareType: 'read_only', email: 'friend@example.test' }),
  ],
  [
    'mutation/property-access-edit',
    (_, { propertyAccess_create }) => ({
      propertyAccessId: propertyAccess_create.propertyAccess.uuid,
      shareType: 'full_access',
    }),
  ],
  [
    'mutation/property-access-revoke',
    (_, { propertyAccess_create }) => ({ propertyAccessId: propertyAccess_create.propertyAccess.uuid }),
  ],
  ['mutation/service-provider-create', ({ home }) => ({ propertyId: home.id, firstName: 'Kim' })],
  [
    'mutation/service-provider-update',
    (_, { serviceProvider_create }) => ({
      id: serviceProvider_create.property.serviceProviders.at(-1).id,
      firstName: 'Kim',
      note: 'Calls back',
    }),
  ],
  [
    'mutation/service-provider-delete',
    (_, { serviceProvider_create }) => ({ id: serviceProvider_create.property.serviceProviders.at(-1).id }),
  ],

  ['mutation/asset-group-create', ({ home }) => ({ propertyId: home.id, name: 'Attic' })],
  [
    'mutation/asset-group-update',
    (_, { assetGroup_create }) => ({ id: assetGroup_create.assetGroup.id, name: 'Loft', sortOrder: 0 }),
  ],
  [
    'mutation/ignore-suggested-asset',
    ({ kitchen }) => ({ groupId: kitchen.uuid, assetId: kitchen.suggestedAssets[0].uuid }),
  ],
  [
    'mutation/asset-create',
    (_, { assetGroup_create }) => ({
      assetGroupId: assetGroup_create.assetGroup.id,
      manufacturerName: 'Tarnwick',
      modelNumber: 'TW700',
      nickname: '',
    }),
  ],
  [
    'mutation/asset-update',
    ({ kitchen }, { asset_create }) => ({
      id: asset_create.asset.uuid,
      assetGroupId: kitchen.uuid,
      nickname: 'Spare fridge',
    }),
  ],
  [
    'mutation/update-asset-purchase-data',
    (_, { asset_create }) => ({
      id: asset_create.asset.uuid,
      purchase: { price: '12.50', date: null },
      manufacturerWarranty: { duration: { unit: 'years', value: 2 } },
    }),
  ],
  ['mutation/asset-cancel-transcription', (_, { asset_create }) => ({ id: asset_create.asset.uuid })],
  ['mutation/asset-delete', (_, { asset_create }) => ({ id: asset_create.asset.id })],
  [
    'mutation/asset-group-delete-mutation',
    (_, { assetGroup_create }) => ({ id: assetGroup_create.assetGroup.id }),
  ],
  ['mutation/recall-status-update', ({ withRecall }) => ({ id: withRecall.recalls[0].id, code: 'rejected' })],

  ['mutation/generate-form-data-upload', () => ({ mediaType: 'image/jpeg' })],
  [
    'mutation/content-create',
    ({ fridge }, { generateFormDataUpload }) => ({
      contentedId: fridge.id,
      curated: false,
      link: generateFormDataUpload.url,
      category: 'image',
    }),
  ],
  [
    'mutation/set-asset-primary-image',
    ({ fridge }, { content_create }) => ({ assetId: fridge.uuid, contentId: content_create.content.id }),
  ],
  [
    'mutation/content-update',
    ({ kitchen }, { content_create }) => ({
      id: content_create.content.id,
      contentedId: kitchen.uuid,
      title: 'Door',
      link: content_create.content.link,
    }),
  ],
  ['query/content', (_, { content_create }) => ({ id: content_create.content.uuid })],
  ['mutation/content-delete', (_, { content_create }) => ({ id: content_create.content.id })],

  [
    'mutation/task-add',
    ({ fridge }) => ({
      assetId: fridge.uuid,
      task: { title: 'Defrost', repeat: { unit: 'months', value: 1 } },
    }),
  ],
  [
    'mutation/task-edit',
    ({ kitchen }, { task_add }) => ({
      newGroupId: kitchen.uuid,
      task: { uuid: task_add.uuid, difficulty: 'hard' },
    }),
  ],
  ['mutation/task-complete', (_, { task_add }) => ({ taskId: task_add.uuid })],
  ['mutation/task-uncomplete', (_, { task_add }) => ({ taskId: task_add.uuid })],
  ['mutation/task-snooze', (_, { task_add }) => ({ taskId: task_add.uuid, until: 'nextWeekend' })],
  [
    'mutation/task-snooze-date',
    (_, { task_add }) => ({ taskId: task_add.uuid, untilDate: '2040-02-03T12:00:00Z' }),
  ],
  ['mutation/task-delete', (_, { task_add }) => ({ taskId: task_add.uuid })],

  ['mutation/ask-new-question', ({ fridge }) => ({ assetId: fridge.uuid, text: 'Why does it hum?' })],
  ['mutation/user-question-create', ({ fridge }) => ({ model: fridge.model.uuid, text: 'Is it loud?' })],
  ['mutation/answer-vote-up', () => ({ questionID: 1001, type: 'up' })],
  ['mutation/user-referral-create', () => ({ referrerId: '', referralType: 'pro' })],
  ['mutation/current-user-delete', () => ({})],
];

test('the owner gets an answer without errors to every document', async t => {
  const things = await findThings();
  const pro = await (await backend.signIn('pro')).ask('{ me { uuid } }');
  // Collects the top-level fields of the answers. For example, `mutation/task-add` leaves
  // `task_add`, and the cases that edit, complete, snooze and delete the task read its uuid from
  // there. An answer is added only after its checks have passed, so after a failed creation the
  // cases that depend on it throw.
  const previous: Record<string, unknown> = {};
  const byKey = { ...queryDocuments, ...mutationDocuments } as Documents;
  // Each subtest is awaited, because the next case may need its answer. A failed subtest does not
  // stop the loop, but it makes the whole test fail. If several fail, start with the first: a
  // failed `mutation/property-create` also breaks the four cases that read `property_create`.
  for (const [key, variablesFor] of cases) {
    await t.test(key, async () => {
      // The variables are built only now because many ids do not exist until the earlier cases
      // have run.
      const variables = variablesFor(things, previous);
      // `variablesFor` sees only the owner's records and earlier answers, so the uuid of the
      // second account is filled in here. The condition looks for the key, not its value, so
      // whatever a case returns as `referrerId` is overwritten.
      if ('referrerId' in variables) variables.referrerId = pro.data.me.uuid;
      // `print` turns the parsed document back into query text. For a key that the registry lacks
      // it receives undefined and throws, so a case fails when its document is renamed or removed.
      const { data, errors } = await owner.askAsApp(print(byKey[key] as DocumentNode), variables);
      // An answer without errors has no `errors` field, hence the fallback. Comparing whole lists
      // makes a failure show the messages.
      assert.deepEqual(errors ?? [], []);
      // The absence of errors is not enough: for the app, `strictly` turns a lookup that finds
      // nothing into null without an error. `answerForApp` can also replace an empty list by null,
      // so a case should ask for something that exists.
      for (const [field, value] of Object.entries(data)) assert.notEqual(value, null, field);
      Object.assign(previous, data);
    });
  }

  // The app never sends these documents.
  const unused = [
    'query/user-default-property',
    'query/sponsor',
    'query/search-tags',
    'query/nameplate-locator',
    'query/group-assets',
    'query/service-providers-count',
    'mutation/task-move',
  ];
  // Only this direction needs checking, because the loop above already fails for a case without a
  // document. A new `query/rooms` in the registry, for example, would be listed here until it gets
  // a case or an entry in `unused`.
  const missing = Object.keys(byKey).filter(
    key => !unused.includes(key) && !cases.some(([tested]) => tested === key),
  );
  // Failed subtests do not throw in this function, so this check still runs after them.
  assert.deepEqual(missing, [], 'Each new document needs a case above.');
});
