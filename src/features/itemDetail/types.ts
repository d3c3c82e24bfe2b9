import type { Item } from '@/backend';

/** What of the item can be corrected in the edit sheet; it opens at the one that was tapped. */
type EditedField =
  'nickname' | 'tagName' | 'manufacturerName' | 'modelNumber' | 'serialNumber' | 'manufactureDate';

/** The open edit sheet. */
export interface ItemEditSheetState {
  field?: EditedField;
  /** The label could not be read: the sheet asks for what helps to identify the item. */
  isClarification: boolean;
}

/** One is shown at a time: of those that are asked for, the first of this list. */
export const dialogsByPriority = [
  'recall',
  'photo-source',
  'delete',
  'dismiss-clarification',
  'snooze',
] as const;
export type DialogName = (typeof dialogsByPriority)[number];

export interface ItemActions {
  /** Asks the backend for the item as it is now. */
  reload: () => void;
  /** Shows the photo of the product's label. */
  showLabelPhoto: () => void;
  edit: (field?: EditedField) => void;
  endEditing: () => void;
  /** The user needs no help with the label that could not be read. */
  cancelIdentification: () => void;
  openDialog: (dialog: DialogName) => void;
  closeDialog: (dialog: DialogName) => void;
}

/** What the sections of the item's screen are given. */
export interface SectionProps {
  item: Item;
  actions: ItemActions;
}
