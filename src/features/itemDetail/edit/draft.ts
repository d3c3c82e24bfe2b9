import type { Item } from '@/backend';
import type { PickedFile } from '@/device/pictures';
import { monthNames } from '@/lib/dates';
import type { Uuid } from '@/lib/ids';

/** What the user corrects, as it stands in the edit sheet. It outlives the sheet, which closes for the camera. */
export interface ItemDraft {
  nickname: string;
  tagName: string;
  manufacturerName: string;
  modelNumber: string;
  serialNumber: string;
  /** `month` counts from 1. */
  manufactureDate: { month?: number; year?: number };
  groupId: Uuid | undefined;
  /** For whoever reads the label. */
  transcriptionComment: string;
  /** A new photo of the label. */
  photo?: PickedFile;
}
type Corrected = Pick<
  Item,
  'nickname' | 'tagName' | 'manufacturerName' | 'modelNumber' | 'serialNumber' | 'manufactureDate' | 'parent'
>;

export const draftOf = (item: Corrected): ItemDraft => ({
  nickname: item.nickname ?? '',
  tagName: item.tagName ?? '',
  manufacturerName: item.manufacturerName ?? '',
  modelNumber: item.modelNumber ?? '',
  serialNumber: item.serialNumber ?? '',
  manufactureDate: {
    month: item.manufactureDate?.month || undefined,
    year: item.manufactureDate?.year || undefined,
  },
  groupId: item.parent?.id,
  transcriptionComment: '',
});

/** `changes` laid over `draft`. The month and the year of manufacture change one by one. */
export const withChanges = <Draft extends Partial<ItemDraft>>(
  draft: Draft,
  changes: Partial<ItemDraft>,
): Draft => ({
  ...draft,
  ...changes,
  ...(changes.manufactureDate && {
    manufactureDate: { ...draft.manufactureDate, ...changes.manufactureDate },
  }),
});

/** Only one of month and year is known. */
export const isHalfDate = ({ month, year }: ItemDraft['manufactureDate']) => !month !== !year;

/** What was changed since `saved` was sent. */
export const without = (changes: Partial<ItemDraft>, saved: Partial<ItemDraft>): Partial<ItemDraft> =>
  Object.fromEntries(
    Object.entries(changes).filter(([field, value]) => value !== saved[field as keyof ItemDraft]),
  );

/** A fact that tells one product from another, before and after. */
export interface Change {
  label: string;
  before: string;
  after: string;
}

export function changesIn(draft: ItemDraft, saved: ItemDraft): Change[] {
  const monthName = (month: number | undefined) => (month ? (monthNames[month - 1] ?? '') : '');
  const [made, wasMade] = [draft.manufactureDate, saved.manufactureDate];
  const facts: Change[] = [
    { label: 'NAME', before: saved.manufacturerName, after: draft.manufacturerName },
    { label: 'MODEL', before: saved.modelNumber, after: draft.modelNumber },
    { label: 'SERIAL NUMBER', before: saved.serialNumber, after: draft.serialNumber },
    { label: 'MANUFACTURE MONTH', before: monthName(wasMade.month), after: monthName(made.month) },
    { label: 'MANUFACTURE YEAR', before: String(wasMade.year ?? ''), after: String(made.year ?? '') },
  ];
  return facts.filter(({ before, after }) => before !== after);
}

/** Another brand or model may be another product, with other manuals, parts and recalls. */
export const mayBeOtherProduct = (draft: ItemDraft, saved: ItemDraft) =>
  draft.manufacturerName !== saved.manufacturerName || draft.modelNumber !== saved.modelNumber;
