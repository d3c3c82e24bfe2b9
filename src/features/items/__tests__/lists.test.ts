/**
 * The backend returns the same item, group or task in several answers. After each event, all these copies
 * must show the change.
 */
import type { Group } from '@/backend';
import { filesPart } from '@/features/files';
import { groupsPart } from '@/features/groups';
import { tasksPart } from '@/features/tasks';
import { updatesPart } from '@/features/updates';
import { asId, asUuid } from '@/lib/ids';
import { setLogLevel } from '@/lib/log';
import { slotName } from '@/state';
import { groupDetailsIn, groupsIn } from '@/state/household';
import { initialState } from '@/state/initial';
import { answerIn, sharedEvents } from '@/state/shared';
import { type AnyEvent, getState, type State, store } from '@/store';
import { itemsPart } from '..';

/**
 * A record's two identifiers are made from different texts, `uuid-Oven` here and `id-Oven` below,
 * so that code which compares one with the other finds no match.
 */
const uuid = (name: string) => asUuid(`uuid-${name}`);
const id = (name: string) => asId(`id-${name}`);
/**
 * The uuid comes from the title, so two calls with the same name describe the same task. Without
 * `asset` the task is linked to no item.
 */
const task = (name: string, asset?: string) => ({
  uuid: uuid(name),
  title: name,
  due: 'today',
  asset: asset ? { uuid: uuid(asset), nickname: asset } : null,
});
/**
 * Unless other tasks are passed, the item has one, such as `Clean Oven`, which points back to it.
 * `parent.id` holds the group's uuid.
 */
const item = (name: string, group: string, tasks = [task(`Clean ${name}`, name)]) => ({
  id: id(name),
  uuid: uuid(name),
  nickname: name,
  parent: { id: uuid(group), name: group },
  tasks,
});
/**
 * Unlike in an item, `id` is the uuid here and `groupId` is the other identifier. The recall count
 * starts at 1, so that a test can see it drop.
 */
const group = (name: string, ...items: string[]) => ({
  groupId: id(name),
  id: uuid(name),
  name,
  assets: items.map(each => item(each, name)),
  tasks: [],
  assetStatusSummary: { recall: { recalled: { count: 1 } } },
});
type AnyGroup = ReturnType<typeof group>;
/** The answer that the group's own screen loads. In this answer every `id` is a uuid. */
const opened = ({ id, name, assets }: AnyGroup) => ({
  id,
  name,
  tasks: [],
  assets: assets.map(({ uuid, id, ...rest }) => ({ ...rest, id: uuid, assetId: id })),
});
/**
 * The outline's short form of a group names the identifiers as an item does, and its items have no
 * tasks. `assetCount` is stored beside `assets`, so an event that changes the list must adjust
 * both.
 */
const target = ({ groupId, id, name, assets }: AnyGroup) => ({
  id: groupId,
  uuid: id,
  name,
  assetCount: assets.length,
  assets: assets.map(({ id, uuid, nickname }) => ({ id, uuid, nickname })),
});

/**
 * The cases share these objects, and the state holds them directly, so handlers must copy what
 * they change. Writing into `kitchen` would alter the starting state of later cases.
 */
const kitchen = group('Kitchen', 'Oven', 'Sink');
const garage = group('Garage', 'Drill');
/**
 * Belongs to the other home, so it is in the outline but not in the `asset-groups` answer.
 */
const cabin = group('Cabin');
const home = { id: id('home'), uuid: uuid('home') };
const otherHome = { id: id('other'), uuid: uuid('other') };

/**
 * Builds the state from which each case starts. The oven occurs in the group list, the open
 * kitchen, its own answer, the timeline, the status summary and the outline. The first home is the
 * selected one, while `all-content-for-property` holds the timeline of the other.
 */
function household(): State {
  const groups = [kitchen, garage];
  const answers = {
    [slotName('asset-groups')]: { property: { ...home, assetGroups: groups } },
    [slotName(['asset-group', kitchen.id])]: { entity: opened(kitchen) },
    [slotName(['asset', uuid('Oven')])]: {
      asset: { ...item('Oven', 'Kitchen'), contents: [{ id: id('photo') }, { id: id('bill') }] },
    },
    [slotName('timeline')]: {
      entity: { timeline: ['Oven', 'Sink', 'Drill'].map(name => task(`Clean ${name}`, name)) },
    },
    [slotName('property-asset-status-summary')]: {
      property: {
        ...home,
        assetStatusSummary: {
          recall: { recalled: { assets: [item('Oven', 'Kitchen')] } },
          transcription: { rejected: { assets: [item('Oven', 'Kitchen')] } },
          task: { soon_due: { assets: [item('Drill', 'Garage')] }, due: { assets: [] } },
        },
      },
    },
    [slotName('all-content-for-property')]: { entity: { id: otherHome.uuid, timeline: [] } },
    [slotName('initial-data')]: {
      me: {
        notifications: [
          { id: 'a', asset: { id: id('Oven') } },
          { id: 'b', isRead: false },
        ],
      },
    },
  };
  // Each answer is wrapped in `data` to form a slot of `queries`. The outline covers both homes
  // and finds groups by uuid. The cast admits records that have only some of their fields.
  return {
    ...initialState(),
    store: { selectedProperty: { ...home, tasks: [] } },
    data: {
      queries: Object.fromEntries(Object.entries(answers).map(([name, data]) => [name, { data }])),
      mutations: {},
    },
    outline: {
      properties: [
        { ...home, assetGroups: groups.map(each => each.id) },
        { ...otherHome, assetGroups: [cabin.id] },
      ],
      groupsByUuid: Object.fromEntries([...groups, cabin].map(each => [each.id, target(each)])),
    },
  } as unknown as State;
}

/** What the screens would show for the current state, in short form. */
function shown() {
  // The copies of an item are read from each place separately, so an event that misses one of them
  // shows up in the comparison.
  const state = getState();
  // Tasks are named by `title` and items by `nickname`, joined by commas without spaces. An absent
  // list reads the same as an empty one.
  const names = (list: readonly object[] | null | undefined) =>
    (list ?? [])
      .map(each => ('title' in each ? each.title : 'nickname' in each ? each.nickname : '?'))
      .join();
  const summary = answerIn(state, 'property-asset-status-summary')?.data?.property?.assetStatusSummary;
  const open = groupDetailsIn(state, kitchen.id);
  const asset = answerIn(state, ['asset', uuid('Oven')])?.data?.asset;
  // Searches the groups of the loaded list for the item. If none of them has it, the text is
  // empty, as after a deletion.
  const tasksOf = (name: string) =>
    names(
      groupsIn(state).flatMap(({ assets }) => assets.find(each => each.uuid === uuid(name))?.tasks ?? []),
    );
  // `targets` follows the order in which keys were added to `groupsByUuid`, so a group that is
  // removed and added again moves to the end. If the oven's answer is gone, the template prints
  // `undefined in undefined: `.
  return {
    groups: groupsIn(state).map(({ name, assets }) => `${name}: ${names(assets)}`),
    kitchen: `${open?.name}: ${names(open?.assets)}`,
    targets: Object.values(state.outline?.groupsByUuid ?? {}).map(
      each => `${each?.name} ${each?.assetCount}: ${names(each?.assets)}`,
    ),
    oven: `${asset?.nickname} in ${asset?.parent?.name}: ${names(asset?.tasks)}`,
    recalled: (summary?.recall?.recalled?.assets ?? []).map(
      each => `${each.nickname} in ${each.parent?.name}`,
    ),
    unclear: summary?.transcription?.rejected?.assets?.length,
    dueSoon: names(summary?.task?.soon_due?.assets),
    timeline: names(answerIn(state, 'timeline')?.data?.entity?.timeline),
    searchedTasks: names(answerIn(state, 'all-content-for-property')?.data?.entity?.timeline),
    homeTasks: names(state.store.selectedProperty?.tasks),
    kitchenTasks: names(open?.tasks),
    ovenTasks: tasksOf('Oven'),
    recalls: groupsIn(state).map(each => each.assetStatusSummary?.recall?.recalled?.count),
    files: (asset?.contents ?? []).map(content => content.id),
    told: state.session.modal,
    updates: answerIn(state, 'initial-data')?.data?.me?.notifications?.map(each => String(each.id)),
  };
}

// The handlers are registered once and stay in use when a case resets the store.
beforeAll(() => {
  setLogLevel('fatal');
  for (const part of [groupsPart, filesPart, itemsPart, tasksPart, updatesPart]) store.register(part);
  const nothing = () => {};
  // The handlers that do nothing keep follow-up events for loading, tracking or storage from
  // affecting the result. They come after `sharedEvents`, so they win over handlers of the same
  // name there.
  store.register({
    events: {
      ...sharedEvents,
      query: nothing,
      'fetch-change-parent-screen-data': nothing,
      segment: nothing,
      'property-fetch-asset-summary-status': nothing,
    },
    effects: { 'store-to-async-storage': nothing },
  });
});

/**
 * Equal to the oven in the state but another object, so handlers must find the copies by
 * identifier, not by reference.
 */
const oven = item('Oven', 'Kitchen');
/**
 * The groups after the oven is gone: a kitchen with the same uuid but only the sink, and the same
 * garage. The cabin is not listed, yet its entry in the outline must stay.
 */
const withoutOven = { property: { assetGroups: [group('Kitchen', 'Sink'), garage] } };
const newTask = task('Descale', 'Oven');
const ovenPlace = { place: { kind: 'item', uuid: oven.uuid } };
/**
 * Builds an update that moves the oven's task. `place` still names the oven, where the task has to
 * be taken out, and `movedTo` names its new place. `taskData` has a null `asset`, since the task
 * no longer belongs to the item.
 */
const movedOven = (kind: string, uuid: string) => [
  'handle-task-update',
  { taskId: oven.tasks[0]?.uuid, taskData: task('Clean Oven'), ...ovenPlace, movedTo: { kind, uuid } },
];

/**
 * Two cases share this, since a rename and a load that brings another name must give the same
 * lists. The new name has to reach the oven's `parent` too, while order and counts stay.
 */
const renamedKitchen = {
  groups: ['Galley: Oven,Sink', 'Garage: Drill'],
  kitchen: 'Galley: Oven,Sink',
  targets: ['Galley 2: Oven,Sink', 'Garage 1: Drill', 'Cabin 0: '],
  oven: 'Oven in Galley: Clean Oven',
  recalled: ['Oven in Galley'],
};

// A row has a title, the event to dispatch and only those fields of `shown()` that differ
// afterwards, so an empty object demands that nothing changes. For example, moving the oven to the
// cabin takes it out of this home's groups, recalls and timeline and raises the cabin's count from
// 0 to 1, while a move to the garage leaves the timeline alone. Where groups are rearranged,
// `expect.any(Array)` leaves the order of `targets` open.
test.each<[string, unknown[], Partial<ReturnType<typeof shown>>]>([
  [
    'an item moves to another group',
    ['on-change-asset-parent-success', { asset: oven, toGroup: target(garage), toProperty: home }],
    {
      groups: ['Kitchen: Sink', 'Garage: Drill,Oven'],
      kitchen: 'Kitchen: Sink',
      targets: ['Kitchen 1: Sink', 'Garage 2: Drill,Oven', 'Cabin 0: '],
      oven: 'Oven in Garage: Clean Oven',
      recalled: ['Oven in Garage'],
    },
  ],
  [
    'an item moves to another home',
    ['on-change-asset-parent-success', { asset: oven, toGroup: target(cabin), toProperty: otherHome }],
    {
      groups: ['Kitchen: Sink', 'Garage: Drill'],
      kitchen: 'Kitchen: Sink',
      targets: ['Kitchen 1: Sink', 'Garage 1: Drill', 'Cabin 1: Oven'],
      oven: 'Oven in Cabin: Clean Oven',
      recalled: [],
      unclear: 0,
      timeline: 'Clean Sink,Clean Drill',
      ovenTasks: '',
    },
  ],
  [
    'an item is deleted',
    ['asset-groups-updated', withoutOven.property.assetGroups, kitchen.id],
    {
      groups: ['Kitchen: Sink', 'Garage: Drill'],
      kitchen: 'Kitchen: Sink',
      targets: ['Cabin 0: ', 'Kitchen 1: Sink', 'Garage 1: Drill'],
      recalled: [],
      unclear: 0,
      timeline: 'Clean Sink,Clean Drill',
      ovenTasks: '',
    },
  ],
  [
    'an item to delete was already deleted',
    ['handle-asset-delete-success', { groupId: kitchen.id, id: oven.id, uuid: oven.uuid }],
    {
      groups: ['Kitchen: Sink', 'Garage: Drill'],
      kitchen: 'Kitchen: Sink',
      targets: ['Kitchen 1: Sink', 'Garage 1: Drill', 'Cabin 0: '],
      oven: 'undefined in undefined: ',
      files: [],
      recalled: [],
      unclear: 0,
      timeline: 'Clean Sink,Clean Drill',
      ovenTasks: '',
      updates: ['b'],
    },
  ],
  [
    'a clarified item is saved, and nothing is loaded again',
    [
      'asset-saved',
      oven,
      {
        asset_update: {
          asset: { nickname: 'Stove', parent: { id: garage.id, name: 'Garage' } },
          property: { assetGroups: [group('Garage', 'Oven')] },
        },
      },
    ],
    {
      groups: ['Kitchen: Sink', 'Garage: Drill,Stove'],
      kitchen: 'Kitchen: Sink',
      targets: ['Kitchen 1: Sink', 'Garage 2: Drill,Stove', 'Cabin 0: '],
      oven: 'Stove in Garage: Clean Oven',
      recalled: ['Stove in Garage'],
      unclear: 0,
    },
  ],
  ['a refused deletion', ['asset-groups-updated', null], {}],
  ['a refused group deletion', ['asset-groups-updated', undefined], {}],
  ['an item is added to another home', ['asset-groups-updated', [cabin], cabin.id], {}],
  ['a group gets another name', ['update-group-name', { id: kitchen.id, newName: 'Galley' }], renamedKitchen],
  [
    'a group was loaded with another name',
    ['get-asset-group-success', { entity: { ...opened(kitchen), name: 'Galley' } }],
    renamedKitchen,
  ],
  ['an unknown group gets another name', ['update-group-name', { id: uuid('Attic'), newName: 'Loft' }], {}],
  [
    'groups are rearranged, and a group added in the meantime stays',
    ['update-groups-order', { newOrder: [garage.id, uuid('Attic')] }],
    { groups: ['Garage: Drill', 'Kitchen: Oven,Sink'], targets: expect.any(Array), recalls: [1, 1] },
  ],
  [
    'items are rearranged, and an item added in the meantime stays',
    ['update-assets-order', { id: kitchen.id, newOrder: [uuid('Sink')] }],
    {
      groups: ['Kitchen: Sink,Oven', 'Garage: Drill'],
      kitchen: 'Kitchen: Sink,Oven',
      targets: ['Kitchen 2: Sink,Oven', 'Garage 1: Drill', 'Cabin 0: '],
    },
  ],
  [
    'an item was loaded with another name',
    ['get-asset-success', { asset: { ...oven, nickname: 'Stove' } }],
    {
      groups: ['Kitchen: Stove,Sink', 'Garage: Drill'],
      kitchen: 'Kitchen: Stove,Sink',
      targets: ['Kitchen 2: Stove,Sink', 'Garage 1: Drill', 'Cabin 0: '],
      oven: 'Stove in Kitchen: Clean Oven',
      recalled: ['Stove in Kitchen'],
    },
  ],
  [
    'a new task',
    ['handle-task-create', { taskData: newTask, ...ovenPlace }],
    {
      oven: 'Oven in Kitchen: Descale,Clean Oven',
      timeline: 'Descale,Clean Oven,Clean Sink,Clean Drill',
      ovenTasks: 'Descale,Clean Oven',
    },
  ],
  [
    'a new task of another home',
    ['handle-task-create', { taskData: newTask, place: { kind: 'property', uuid: otherHome.uuid } }],
    { searchedTasks: 'Descale' },
  ],
  [
    'a changed task',
    ['handle-task-update', { taskId: uuid('Clean Oven'), taskData: { title: 'Scrub' }, ...ovenPlace }],
    {
      oven: 'Oven in Kitchen: Scrub',
      timeline: 'Scrub,Clean Sink,Clean Drill',
      ovenTasks: 'Scrub',
    },
  ],
  [
    'a task that somebody else has changed is opened',
    ['get-task-success', { task: { uuid: uuid('Clean Oven'), title: 'Scrub' }, ...ovenPlace }],
    {
      oven: 'Oven in Kitchen: Scrub',
      timeline: 'Scrub,Clean Sink,Clean Drill',
      ovenTasks: 'Scrub',
    },
  ],
  [
    'a task moves to a group',
    movedOven('group', kitchen.id),
    { oven: 'Oven in Kitchen: ', ovenTasks: '', kitchenTasks: 'Clean Oven' },
  ],
  [
    'a task that somebody else has moved to a group is opened',
    ['get-task-success', { task: { ...task('Clean Oven'), group: { id: kitchen.id } }, ...ovenPlace }],
    { oven: 'Oven in Kitchen: ', ovenTasks: '', kitchenTasks: 'Clean Oven' },
  ],
  [
    'a task moves to a group that somebody else has just created',
    movedOven('group', uuid('Pantry')),
    { oven: 'Oven in Kitchen: ', ovenTasks: '' },
  ],
  [
    'a task moves to the home',
    movedOven('property', home.uuid),
    { oven: 'Oven in Kitchen: ', ovenTasks: '', homeTasks: 'Clean Oven' },
  ],
  [
    'a task moves to another home',
    movedOven('group', cabin.id),
    {
      oven: 'Oven in Kitchen: ',
      ovenTasks: '',
      timeline: 'Clean Sink,Clean Drill',
      searchedTasks: 'Clean Oven',
    },
  ],
  [
    'a deleted task',
    ['handle-task-delete', { taskId: uuid('Clean Oven'), ...ovenPlace }],
    { oven: 'Oven in Kitchen: ', timeline: 'Clean Sink,Clean Drill', ovenTasks: '' },
  ],
  [
    'the tasks that are due were loaded again',
    [
      'summary-section-fetch-tasks-success',
      { property: { ...home, assetStatusSummary: { task: { due: { assets: [] } } } } },
    ],
    {},
  ],
  [
    'a recall is answered',
    ['update-asset-group-recalls-status', { groupUuid: kitchen.id }],
    { recalls: [0, 1] },
  ],
  [
    'a file is deleted',
    ['file-deleted', { file: { id: id('bill') }, place: { kind: 'item', uuid: oven.uuid } }],
    { files: [id('photo')] },
  ],
  ['the updates of a deleted item', ['filter-updates-by-deleted-asset', oven.id], { updates: ['b'] }],
  ['updates that could not be loaded', ['update-notifications-after-fetch', { notifications: null }], {}],
])('what the lists show after: %s', async (_, event, changes) => {
  store.reset(household());
  // Must be read before the event, since it supplies the fields that a row does not list.
  const before = shown();
  store.dispatch(event as unknown as AnyEvent);
  // Reading the lists straight after `dispatch` could miss what handlers do later.
  await store.settled();
  // This also fails if an event touches a list that its row does not mention. When the oven moves
  // within the home, for example, `unclear` must still be 1.
  expect(shown()).toEqual({ ...before, ...changes });
});

// If the user deletes a record while a save of it is running, the reload after the save does not find the
// record. The user must not get a message about that.
test.each<[string, AnyEvent[], AnyEvent]>([
  [
    'an item',
    [['handle-asset-delete-success', { groupId: kitchen.id, id: oven.id, uuid: oven.uuid }]],
    ['asset-not-found', oven.uuid],
  ],
  [
    'a group',
    [
      ['asset-group-deleted', kitchen.id],
      ['asset-groups-updated', [garage as unknown as Group], kitchen.id],
    ],
    ['asset-group-not-found', kitchen.id],
  ],
])('the loss of %s is reported unless this user deleted the record', async (_, deletion, notFound) => {
  // Sends the events in order without waiting between them, and reads the message once the store
  // has settled. The reset keeps a message of an earlier call from being taken for a new one.
  const toldAfter = async (...events: AnyEvent[]) => {
    store.reset(household());
    for (const event of events) store.dispatch(event);
    await store.settled();
    return shown().told;
  };
  // Shows that the message does appear without a deletion. Otherwise the next expectation would
  // pass even if nothing were ever reported.
  expect(await toldAfter(notFound)).toMatch(/is no longer there/);
  expect(await toldAfter(...deletion, notFound)).toBeUndefined();
});
