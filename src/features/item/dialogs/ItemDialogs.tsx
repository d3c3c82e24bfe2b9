/*
 * Picks the component for the current dialog name, so at most one is mounted. The three snooze
 * names share one component, which also receives the name.
 */
import { PhotoSource } from '../edit/PhotoSource';
import type { DialogName, SectionProps } from '../types';
import { SnoozeDialogs } from './SnoozeDialogs';

/** The one dialog of the item's screen that is open now. */
export function ItemDialogs({ dialog, ...section }: SectionProps & { dialog: DialogName | undefined }) {
  // Closes the dialog of this render by name, and does nothing if there is none.
  const close = () => dialog && section.actions.closeDialog(dialog);
  switch (dialog) {
    case 'photo-source':
      return <PhotoSource {...section} onClose={close} />;
    case 'snooze':
    case 'snooze-date':
    case 'snooze-forever':
      return <SnoozeDialogs {...section} dialog={dialog} />;
    default:
      return null;
  }
}
