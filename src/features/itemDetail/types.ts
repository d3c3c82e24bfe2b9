import type { Item } from '@/backend';

/** The fields that the edit sheet can focus when it opens, depending on where the user tapped. */
type EditedField =
  'nickname' | 'tagName' | 'manufacturerName' | 'modelNumber' | 'serialNumber' | 'manufactureDate';

/** How the edit sheet was opened. */
export interface ItemEditSheetState {
  field?: EditedField;
  /** The item's label could not be read, so the sheet asks for details that help to identify the item. */
  isClarification: boolean;
}

/** The screen shows one dialog at a time. If several are requested, the first in this list is shown. */
export const dialogsByPriority = [
  'recall',
  'photo-source',
  'delete',
  'dismiss-clarification',
  'snooze',
] as const;
export type DialogName = (typeof dialogsByPriority)[number];

export interface ItemActions {
  reload: () => void;
  showLabelPhoto: () => void;
  edit: (field?: EditedField) => void;
  endEditing: () => void;
  /** Called when the user declines to help identify an item whose label could not be read. */
  cancelIdentification: () => void;
  openDialog: (dialog: DialogName) => void;
  closeDialog: (dialog: DialogName) => void;
}

export interface SectionProps {
  item: Item;
  actions: ItemActions;
}
