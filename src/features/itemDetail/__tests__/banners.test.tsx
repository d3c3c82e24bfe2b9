/*
 * Checks which notices an item gets, and in which order, by rendering the two banner components
 * together as the screen does. Each case merges small pieces of item state, so that several
 * notices compete and the texts left show which one won. A second table checks the wording for the
 * recall state.
 */
import { render, screen } from '@testing-library/react-native';
import type { Item } from '@/backend';
import { initialState } from '@/state/initial';
import { sharedSubs } from '@/state/shared';
import { store } from '@/store';
import { OverdueTaskBanner } from '../banners/OverdueTaskBanner';
import { StatusBanner } from '../banners/StatusBanner';
import { RecallState } from '../details/RecallState';
import type { ItemActions } from '../types';

/**
 * The days below count from here. A warranty until 22 May has 12 days left and is announced as 13,
 * since its last day is included.
 */
const now = new Date('2024-05-10T12:00:00Z');
// The warranty text reads the current time by default, so the clock must be fixed before anything
// renders. The banners also read the store, which needs its subscriptions and a state first.
beforeAll(() => {
  jest.useFakeTimers({ now });
  store.register({ subs: sharedSubs });
  store.reset(initialState());
});

const rejected = { alertStatus: 'errored' };
const processing = { alertStatus: 'processing' };
/**
 * The dismissed recall comes first on purpose: the banner must skip it and show "Hot!".
 */
const recalled = {
  recalls: [
    { status: 'dismissed', title: 'Old' },
    { status: 'notified', title: 'Hot!' },
  ],
};
const overdue = { tasks: [{ title: 'Descale', due: '2024-05-01T12:00:00Z' }] };
/**
 * `details` is spread last, so a case can replace a field, as `over` does with `expiration`.
 */
const warranty = (day: number, details = {}) => ({
  warrantyState: { state: 'neutral', approximate: false },
  manufacturerWarranty: {
    duration: { unit: 'years', value: 2 },
    expirationDate: { year: 2024, month: 5, day },
    expiration: { days: 1, months: 0, years: 0 },
    ...details,
  },
});
/**
 * A warranty known just by its usual length. With `null` there is no length to name, so no
 * warranty text appears and the processing banner is shown.
 */
const typical = (duration: object | null) => ({
  warrantyState: { state: 'neutral', approximate: true, duration },
});
/**
 * One day past the end. The warranty notice then disappears, which lets the overdue task show
 * again next to the recall.
 */
const over = { expiration: { days: -1, months: 0, years: 0 } };

// Name, item state and the expected texts from top to bottom. An empty list means that neither
// banner shows. Where a title matters more than its description, `expect.anything()` stands for
// the latter.
test.each<[string, object, string[]]>([
  ['nothing', {}, []],
  ['its label', { ...rejected, ...warranty(22) }, ['Can you help with this one?', expect.anything()]],
  ['its recall before its label', { ...rejected, ...recalled }, ['This kettle may be recalled.', 'Hot!']],
  [
    'its recall before its warranty',
    { ...recalled, ...warranty(22) },
    ['This kettle may be recalled.', 'Hot!'],
  ],
  [
    'its warranty before its task',
    { ...overdue, ...warranty(22) },
    [
      'Warranty Expiring',
      'Watch out, your 2 years manufacturer warranty expires in 13 days. If anything needs attention be sure to act now.',
    ],
  ],
  ['the last day of its warranty', warranty(10), ['Warranty Expiring', expect.stringContaining('in 1 day.')]],
  [
    'its extended warranty first',
    {
      ...warranty(22),
      extendedWarranty: { ...warranty(12).manufacturerWarranty, provider: 'Volt' },
    },
    ['Warranty Expiring', expect.stringContaining('extended warranty from Volt expires in 3 days')],
  ],
  [
    'a typical warranty',
    { ...typical({ unit: 'years', value: 1 }), manufacturerName: 'Ostrevar' },
    ['Warranty Expiring', expect.stringMatching(/Ostrevar kettle warranties are typically 1 year$/)],
  ],
  [
    'a typical warranty since its purchase',
    { ...typical({ unit: 'years', value: 1 }), purchase: { date: { year: 2023, month: 6, day: 1 } } },
    [
      'Warranty Expiring',
      expect.stringMatching(/may be expiring. Enter its details for an accurate expiration. kettle/),
    ],
  ],
  [
    'no typical warranty beside one for life',
    { ...typical({ unit: 'years', value: 1 }), manufacturerWarranty: { isForLife: true } },
    [],
  ],
  [
    'its recall when no warranty has a date',
    { ...recalled, ...overdue, ...warranty(22, over) },
    ['Descale', 'This kettle may be recalled.', 'Hot!'],
  ],
  [
    'its identification',
    { ...processing, ...typical(null) },
    ['We are working on your kettle.', expect.stringContaining('several hours (24-48)')],
  ],
])('the banner of an item shows %s', (_, state, texts) => {
  const item = { tagName: 'kettle', ...state } as unknown as Item;
  const actions = {} as ItemActions;
  render(
    <>
      <OverdueTaskBanner item={item} actions={actions} />
      <StatusBanner item={item} actions={actions} isClarificationDismissed={false} />
    </>,
  );
  // The pattern needs a lowercase letter, which leaves out button labels such as DISMISS. What
  // remains are titles and descriptions.
  const shown = screen.queryAllByText(/[a-z]/).map(text => text.props.children);
  expect(shown).toEqual(texts);
});

// With the same `recall_free` state, a dismissed recall still gives a warning, but a confirmed one
// does not.
test.each([
  ['a state that is newer than the app', { recallState: 'disputed' }, /^NOT MONITORED/],
  [
    'a dismissed recall',
    { recallState: 'recall_free', recalls: [{ status: 'dismissed' }] },
    /MAY BE RECALLED/,
  ],
  ['a resolved recall', { recallState: 'recall_free', recalls: [{ status: 'confirmed' }] }, /^NO SAFETY/],
])('the recall text of an item with %s', (_, item, text) => {
  render(<RecallState item={item as unknown as Item} />);
  // Throws unless exactly one text matches, so it needs no `expect`.
  screen.getByText(text);
});
