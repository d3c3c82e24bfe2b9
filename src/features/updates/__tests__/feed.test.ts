/*
 * Checks the two decisions made about an update: where it stands under each filter, and which
 * screen it opens. Both run as plain functions on small made-up data, without rendering or a
 * running store.
 */
import type { Notification } from '@/backend';
import { initialState } from '@/state/initial';
import type { State } from '@/store';
import { destinationOf, filters, type UpdatesFilter } from '../feed';

const update = (type: string, fields: object) => ({ type, ...fields }) as Notification;

// Each string lists the expected ids in order. Update c is the trap: 11:00 at +05:00 is 06:00 UTC,
// so it is older than b and d, although its text sorts after theirs. Equal times keep the order of
// the feed, hence b before d. "unread" moves b and c to the front and leaves a before d, though d
// is newer.
test.each<[UpdatesFilter, string]>([
  ['recent', 'bdca'],
  ['unread', 'bcad'],
  ['product-updates', 'ad'],
  ['product-recalls', 'c'],
])('the filter "%s" selects and sorts the updates', (filter, order) => {
  const feed = [
    update('presentable_asset', { id: 'a', isRead: true, date: '2024-03-01T10:00:00Z' }),
    update('task_due', { id: 'b', isRead: false, date: '2024-03-02T10:00:00Z' }),
    update('recalled_asset', { id: 'c', isRead: false, date: '2024-03-02T11:00:00+05:00' }),
    update('presentable_asset', { id: 'd', isRead: true, date: '2024-03-02T10:00:00Z' }),
  ];
  const ids = filters[filter].apply(feed).map(({ id }) => id);
  expect(ids.join('')).toBe(order);
});

/**
 * The nicknames "Cabin" and "Old oven" occur only here, so the expected names prove that the state
 * is consulted.
 */
const state = {
  ...initialState(),
  outline: {
    properties: [{ uuid: 'cabin', nickname: 'Cabin', assetGroups: ['kitchen'] }],
    groupsByUuid: { kitchen: { uuid: 'kitchen', assets: [{ uuid: 'oven', nickname: 'Old oven' }] } },
  },
} as unknown as State;
const property = { uuid: 'cabin' };
const group = { id: 'kitchen' };
const asset = { id: '7', uuid: 'oven', parent: { id: 'kitchen', name: 'Kitchen' } };
const task = { uuid: 'clean', asset: { primaryImage: null }, group: { name: 'Kitchen' } };
const toItem = ['asset', { id: 'oven', shouldFetch: true }];
const toTask = (kind: string, uuid: string, name: string) => [
  'task-detail',
  { data: { uuid: 'clean' }, place: { kind, uuid, name } },
];

// For a task the narrowest place wins: item, then group, then property. The last three rows expect
// no destination: the item is null, the task is null, or the type is unknown. `%#` adds the row's
// index, since types repeat.
test.each<[string, object, unknown]>([
  ['presentable_asset', { asset }, toItem],
  ['rejected_asset', { asset }, toItem],
  ['recalled_asset', { asset }, toItem],
  ['task_due', { task, asset, group, property }, toTask('item', 'oven', 'Old oven')],
  ['task_soon_due', { task, group, property }, toTask('group', 'kitchen', 'Kitchen')],
  ['task_past_due', { task, property }, toTask('property', 'cabin', 'Cabin')],
  [
    'rendo_question_answered',
    { asset, questionId: '3' },
    ['asset-help-center-question', { questionId: '3' }],
  ],
  ['presentable_asset', { asset: null, group, property }, undefined],
  ['task_due', { task: null, asset, group, property }, undefined],
  ['something_new', { task, asset }, undefined],
])('the screen that an update of the type %s opens (%#)', (type, fields, destination) => {
  expect(destinationOf(state, update(type, fields))).toEqual(destination);
});
