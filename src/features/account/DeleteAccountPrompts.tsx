import { useState } from 'react';
import { editionName } from '@/config';
import { delayPastDoubleTap } from '@/lib/delayPastDoubleTap';
import { useSave } from '@/state/useSave';
import { ClosablePromptModal } from '@/ui';
import { deleteAccount, fetchAccountDeletionWarning } from './deletion';

interface DeleteAccountPromptsProps {
  /** Whether the user gets a list of all items by e-mail before the account is deleted. */
  withExport?: boolean;
  onClose: () => void;
}

/** Asks twice before the account is deleted. The second dialog lists the data that the user would lose. */
export function DeleteAccountPrompts({ withExport = false, onClose }: DeleteAccountPromptsProps) {
  const [loss, setLoss] = useState<string>();
  const counting = useSave('Your data could not be counted.');
  const deleting = useSave('We could not confirm that your account was deleted.', 'account');
  const count = async () => setLoss(await delayPastDoubleTap(fetchAccountDeletionWarning()));
  const prompt = {
    title: `Are you sure you want to\ndelete your ${editionName} account?`,
    submitText: 'DELETE',
    buttonsLabel: 'camera-or-gallery-cancel',
    closesOnBackdrop: true,
    onClose,
  };

  return (
    <>
      <ClosablePromptModal
        {...prompt}
        isOpen={loss === undefined}
        subtitle="This cannot be undone."
        onSubmit={() => counting.save(count)}
      />
      <ClosablePromptModal
        {...prompt}
        isOpen={loss !== undefined}
        subtitle={loss}
        submitKind="danger"
        disableButtons={deleting.isSaving}
        onSubmit={() => deleting.save(() => deleteAccount({ withExport }))}
      />
    </>
  );
}
