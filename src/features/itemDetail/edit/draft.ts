import type { Item } from '@/backend';
import type { PickedFile } from '@/device/pictures';
import { monthNames } from '@/lib/dates';
import type { Uuid } from '@/lib/ids';

/** The values in the edit sheet. They are kept while the user takes or chooses a photo. */
export interface ItemDraft {
  nickname: string;
  tagName: string;
  manufacturerName: string;
  modelNumber: string;
  serialNumber: string;
  /** 1 is January. */
  manufactureMonth: number | undefined;
  manufactureYear: number | undefined;
  groupId: Uuid | undefined;
  /** A comment that may help to identify the product. */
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
  manufactureMonth: item.manufactureDate?.month || undefined,
  manufactureYear: item.manufactureDate?.year || undefined,
  groupId: item.parent?.id,
  transcriptionComment: '',
});

/** Whether only the month or only the year is set. */
export const isHalfDate = ({ manufactureMonth, manufactureYear }: ItemDraft) =>
  !manufactureMonth !== !manufactureYear;

/** A detail that distinguishes one product from another, before and after the user's change. */
export interface ChangedFact {
  label: string;
  before: string;
  after: string;
}

export function changedFacts(draft: ItemDraft, saved: ItemDraft): ChangedFact[] {
  const monthName = (month: number | undefined) => (month ? (monthNames[month - 1] ?? '') : '');
  const yearText = (year: number | undefined) => String(year ?? '');
  const facts: ChangedFact[] = [
    { label: 'NAME', before: saved.manufacturerName, after: draft.manufacturerName },
    { label: 'MODEL', before: saved.modelNumber, after: draft.modelNumber },
    { label: 'SERIAL NUMBER', before: saved.serialNumber, after: draft.serialNumber },
    {
      label: 'MANUFACTURE MONTH',
      before: monthName(saved.manufactureMonth),
      after: monthName(draft.manufactureMonth),
    },
    {
      label: 'MANUFACTURE YEAR',
      before: yearText(saved.manufactureYear),
      after: yearText(draft.manufactureYear),
    },
  ];
  return facts.filter(({ before, after }) => before !== after);
}

/** Which of brand and model have changed. The backend looks up a product by these two. */
const changedKeys = (draft: ItemDraft, saved: ItemDraft) =>
  (['manufacturerName', 'modelNumber'] as const).filter(key => draft[key] !== saved[key]);

export const isBrandOrModelChanged = (draft: ItemDraft, saved: ItemDraft) =>
  changedKeys(draft, saved).length > 0;

/**
 * Whether a brand or model that the item already had was changed. If so, the item may be another product,
 * with other manuals, parts and recalls.
 */
export const isBrandOrModelReplaced = (draft: ItemDraft, saved: ItemDraft) =>
  changedKeys(draft, saved).some(key => saved[key]);
