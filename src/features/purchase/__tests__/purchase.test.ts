/*
 * Checks, without rendering a screen, how entered purchase data is prepared for saving and how the
 * start and end of a warranty are judged. Entries are first flattened into changes by field, then
 * applied to the item as it is by now, which may hold another member's edits.
 */
import { flattenPurchaseData, type PurchaseData, partsToSave, withChanges } from '../purchaseData';
import { expiryTexts, lacksStartDate, missingStartMessage } from '../warrantyRules';

const date = { year: 2023, month: 3, day: 7 };
const years = (value: number) => ({ unit: 'years', value }) as const;

// Each row has a name, the item, the entries and the parts to be saved. In the row with amounts,
// '$1,299.005' becomes '1299.00', 'none' becomes null and '12.' becomes '12'. The notes keep their
// '$5', as they are not an amount, and the untouched warranty is not saved.
test.each<[string, PurchaseData, PurchaseData, PurchaseData]>([
  ['an untouched form', { purchase: { date } }, {}, {}],
  [
    'amounts, beside what the item has by now',
    {
      purchase: { date, notes: '2 years, $5', store: { name: 'Copper Kettle', location: 'Troy' } },
      manufacturerWarranty: { duration: years(0) },
    },
    { purchase: { price: '$1,299.005', salesTax: 'none', shippingFee: '12.', store: { name: '' } } },
    {
      purchase: {
        ...{ date, notes: '2 years, $5', store: { name: null, location: 'Troy' } },
        ...{ price: '1299.00', salesTax: null, shippingFee: '12' },
      },
    },
  ],
  [
    'a first warranty',
    { purchase: null, extendedWarranty: null },
    { extendedWarranty: { duration: years(1) } },
    { extendedWarranty: { duration: years(1), isForLife: false, durationBasis: 'fromPurchase' } },
  ],
  [
    'a duration, although another member has chosen a lifetime in the meantime',
    { extendedWarranty: { isForLife: true, duration: null, durationBasis: 'fromStartDate' } },
    { extendedWarranty: { duration: years(3), isForLife: false } },
    { extendedWarranty: { duration: years(3), isForLife: false, durationBasis: 'fromStartDate' } },
  ],
  [
    'a start date that another basis has replaced',
    { extendedWarranty: { duration: years(1), durationBasis: 'fromStartDate', startDate: date } },
    { extendedWarranty: { durationBasis: 'fromPurchase' } },
    { extendedWarranty: { duration: years(1), durationBasis: 'fromPurchase', startDate: null } },
  ],
  [
    'a cleared warranty, whose old end says nothing',
    { manufacturerWarranty: { duration: years(1), durationBasis: 'fromPurchase', expirationDate: date } },
    { manufacturerWarranty: { duration: null, isForLife: false } },
    {
      manufacturerWarranty: { duration: null, isForLife: null, durationBasis: null, expirationDate: null },
    },
  ],
  [
    'the last amount when it is cleared',
    { purchase: { store: null, date: null, price: '12', notes: null } },
    { purchase: { price: '' } },
    { purchase: { store: { name: null, location: null }, date: null, price: null, notes: null } },
  ],
])('what is saved of %s', (_, item, changes, saved) => {
  // The cleared warranty still has a basis and an end date, but neither counts as a value. The
  // part is therefore empty, and each of its fields is saved as null.
  expect(partsToSave(item, flattenPurchaseData(changes))).toEqual(saved);
});

// Each row has the manufacturer warranty that the item has by now, then the one to be saved.
test.each<[PurchaseData['manufacturerWarranty'], PurchaseData['manufacturerWarranty']]>([
  [null, { notes: 'No. 17', durationBasis: 'fromPurchase', duration: years(1) }],
  [{ duration: years(5) }, { notes: 'No. 17', durationBasis: 'fromPurchase', duration: years(5) }],
])('a suggested duration is saved only without a known one: %j becomes %j', (manufacturerWarranty, saved) => {
  const changes = flattenPurchaseData({ manufacturerWarranty: { notes: 'No. 17', duration: years(1) } });
  // The third argument drops the entered `length` and sets one year only if the item has no
  // duration, so null gets 1 year and the 5 years stay. `isForLife` is not expected, because it
  // was dropped with `length`.
  expect(partsToSave({ manufacturerWarranty }, changes, 'manufacturerWarranty')).toEqual({
    manufacturerWarranty: saved,
  });
});

// A lifetime has no end to follow, even with an old duration beside it. Zero years is a known
// duration, so only a missing value counts as lacking.
test.each<[PurchaseData['manufacturerWarranty'], boolean]>([
  [null, true],
  [{ isForLife: true, duration: years(1) }, true],
  [{ duration: years(0) }, false],
])('an extended warranty that follows %j lacks its start date: %s', (manufacturerWarranty, lacks) => {
  const data: PurchaseData = { manufacturerWarranty, extendedWarranty: { durationBasis: 'fromExpiration' } };
  expect(lacksStartDate(data, 'extendedWarranty')).toBe(lacks);
});

test.each<[string, item: PurchaseData, changes: PurchaseData, missing: string | undefined]>([
  [
    'the manufacturer warranty that the extended one follows',
    { manufacturerWarranty: { duration: null }, extendedWarranty: { durationBasis: 'fromExpiration' } },
    { extendedWarranty: { duration: years(1) } },
    'Please enter the manufacturer warranty, or choose another start for the extended one.',
  ],
  [
    'an end of the manufacturer warranty',
    { manufacturerWarranty: { isForLife: true } },
    { extendedWarranty: { duration: years(1), durationBasis: 'fromExpiration' } },
    "A lifetime warranty never ends, so the extended warranty can't start after it. Please choose another start.",
  ],
  [
    'nothing if the purchase date is entered with it',
    {},
    { extendedWarranty: { duration: years(1), durationBasis: 'fromPurchase' }, purchase: { date } },
    undefined,
  ],
  [
    'nothing for an unchanged warranty',
    { extendedWarranty: { duration: years(1), durationBasis: 'fromExpiration' } },
    { purchase: { notes: 'Two keys' } },
    undefined,
  ],
])('a save lacks %s', (_, item, entered, missing) => {
  const changes = flattenPurchaseData(entered);
  // The merged data shows whether a start is missing: in the first row the basis comes from the
  // item and the duration from the entries. The changes show whether the warranty was touched, so
  // that an old gap doesn't block a save of the notes.
  expect(missingStartMessage(withChanges(item, changes), changes)).toBe(missing);
});

describe('the end of a warranty', () => {
  // `Date` counts months from 0, so this is noon on 1 February 2024. The dates in the rows count
  // from 1.
  const now = new Date(2024, 1, 1, 12).getTime();
  const duration = years(2);
  // The days left are written out and must fit `now`: from 1 February 2024 to 10 April 2025 it is
  // 366 + 68 = 434 days.
  const ending = (year: number, month: number, day: number, daysLeft: number) => ({
    duration,
    expirationDate: { year, month, day },
    expirationPeriod: { unit: 'days', value: daysLeft } as const,
  });

  // A missing or unknown basis is treated as `fromPurchase`. A warranty that follows the
  // manufacturer's names the date which that one lacks, and a lifetime needs no start at all.
  test.each<[PurchaseData['extendedWarranty'], PurchaseData, string]>([
    [
      { ...ending(2025, 4, 10, 434), durationBasis: 'fromInstallation' },
      {},
      '4/10/2025 1 year 2 months remaining',
    ],
    [ending(2024, 2, 2, 1), {}, '2/2/2024 1 day remaining'],
    [ending(2024, 1, 28, -4), {}, '1/28/2024 Expired'],
    [{ isForLife: true }, {}, 'Lifetime'],
    [{ isForLife: true, durationBasis: 'fromExpiration' }, {}, 'Lifetime'],
    [{ duration }, {}, 'MISSING PURCHASE DATE'],
    [{ duration, durationBasis: 'fromInstallation' }, { purchase: { date } }, 'MISSING INSTALLATION DATE'],
    [{ duration, durationBasis: 'fromExpiration' }, {}, 'MISSING MANUFACTURER WARRANTY'],
    [{ duration, durationBasis: 'newerThanTheApp' as never }, {}, 'MISSING PURCHASE DATE'],
    [
      { duration, durationBasis: 'fromExpiration' },
      { manufacturerWarranty: { duration, durationBasis: 'fromStartDate' } },
      'MISSING WARRANTY START DATE',
    ],
    [{ notes: 'In the drawer' }, {}, ''],
  ])('the end of %j with the other data %j', (extendedWarranty, others, text) => {
    const expiry = expiryTexts({ ...others, extendedWarranty }, 'extendedWarranty', now);
    // `join` writes undefined as an empty text, and `trim` removes the space that is left, so a
    // warranty with nothing but notes gives ''.
    expect([expiry?.value, expiry?.status?.text].join(' ').trim()).toBe(text);
  });
});
