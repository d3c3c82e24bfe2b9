/** What the user types about a new item, until the add flow has created it. */
import type { NewItemAnswers } from '@/routes';
import { clearForm, setFormField } from '@/state/generic';

export type NewItemForm = Omit<NewItemAnswers, 'nameplateImage' | 'barCodeData'>;

declare module '@/state' {
  interface Forms {
    newAddItem: NewItemForm;
  }
}

export const setAddItemField = <K extends keyof NewItemForm>(field: K, value: NewItemForm[K]) =>
  setFormField('newAddItem', field, value);
export const clearAddItemForm = () => clearForm('newAddItem');
