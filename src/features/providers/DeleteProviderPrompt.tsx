/*
 * Asks for confirmation, then deletes a service provider of a home. The deletion runs inside
 * `save` of `useSave`, whose `isSaving` disables the buttons until it ends, so that a second tap
 * cannot start it again.
 */
import type { ServiceProvider } from '@/backend';
import type { Uuid } from '@/lib/ids';
import { useSave } from '@/state/useSave';
import { ClosablePromptModal } from '@/ui';
import { serviceProviderName } from './names';
import { deleteProvider, saveQueueOfProvider } from './saveProvider';

interface DeleteProviderPromptProps {
  home: Uuid;
  provider: ServiceProvider;
  onDeleted?: () => void;
  /** Called when the user cancels, and after the deletion, even if that has failed. */
  onClose: () => void;
}

export function DeleteProviderPrompt({ home, provider, onDeleted, onClose }: DeleteProviderPromptProps) {
  const { isSaving, save } = useSave('The service provider was not deleted.', saveQueueOfProvider(provider));
  const name = serviceProviderName(provider);
  // `onDeleted` stands inside the saved action, after the await, so a failed deletion skips it.
  // `onClose` stands outside and waits for `save`, which keeps the prompt open meanwhile.
  const remove = async () => {
    await save(async () => {
      await deleteProvider(home, provider.id);
      onDeleted?.();
    }, `The service provider "${name}" was not deleted.`);
    onClose();
  };
  return (
    <ClosablePromptModal
      title={`Are you sure you want to delete ${name}?`}
      submitText="DELETE"
      disableButtons={isSaving}
      onSubmit={remove}
      onClose={onClose}
    />
  );
}
