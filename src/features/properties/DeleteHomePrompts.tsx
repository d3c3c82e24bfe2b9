/*
 * Leads through the deletion of a home in three steps: a first question, a pause without a dialog
 * while the contents are counted, and a second question with a warning. Confirming the second one
 * runs the mutation, tells the store and closes the prompts.
 */
import { useState } from 'react';
import { hasLostHome, type ListedProperty, runMutation } from '@/backend';
import { delayPastDoubleTap } from '@/lib/delayPastDoubleTap';
import { counted } from '@/lib/text';
import { ignoreNotFound } from '@/state/deletions';
import { dispatch } from '@/store';
import { ClosablePromptModal } from '@/ui';
import { fetchRecordCounts, type HomeCounts } from './homeCounts';
import { propertyDisplayName } from './names';
import { useHomeSave } from './saveHome';
import { withSharedHomeWarning } from './sharing';

/**
 * 'nothing' hides both dialogs during the count. Without `counts` the last step still works, with
 * a warning that gives no numbers.
 */
type Step = { asks: 'whether' } | { asks: 'nothing' } | { asks: 'with-all'; counts?: HomeCounts };

/**
 * Asks twice before a home is deleted. Between the two dialogs it counts what is in the home, so that the
 * second one can say what will be lost.
 */
export function DeleteHomePrompts({ home, onClose }: { home: ListedProperty; onClose: () => void }) {
  const [step, setStep] = useState<Step>({ asks: 'whether' });
  const { isSaving, save } = useHomeSave(home, 'The property was not deleted.');

  const count = async () => {
    // Set before the waiting starts, so the first dialog is gone while the count runs and cannot
    // be confirmed twice.
    setStep({ asks: 'nothing' });
    setStep({ asks: 'with-all', counts: await delayPastDoubleTap(fetchRecordCounts([home.id])) });
  };
  const remove = () =>
    save(
      async () => {
        await ignoreNotFound(runMutation('mutation/property-delete', { id: home.id }), () =>
          hasLostHome(home.id),
        );
        // Reached after the awaited mutation. If that rejects, neither this line nor `onClose`
        // runs, so the store keeps the home and the second dialog stays.
        dispatch(['handle-delete-property', { deletedPropertyData: home }]);
        onClose();
      },
      `The property "${propertyDisplayName(home)}" was not deleted.`,
    );

  return (
    <>
      <ClosablePromptModal
        isOpen={step.asks === 'whether'}
        title="Are you sure you want to delete this property?"
        submitText="DELETE"
        onSubmit={count}
        onClose={onClose}
      />
      {step.asks === 'with-all' && (
        <ClosablePromptModal
          title={`Are you sure you want to delete ${home.nickname ?? ''} and all its content?`}
          subtitle={withSharedHomeWarning(deletionWarning(step.counts), [home])}
          submitText="DELETE"
          submitKind="danger"
          disableButtons={isSaving}
          onSubmit={remove}
          onClose={onClose}
        />
      )}
    </>
  );
}

/**
 * Tests whether there is a counts object, not what is in it: a home with 0 groups and 0 items
 * still gets the sentence with numbers.
 */
const deletionWarning = (counts: HomeCounts | undefined) =>
  counts
    ? `This will permanently delete ${counted(counts.groups, 'group')}, ${counted(counts.items, 'item')}, ${counted(counts.providers, 'service provider')}, and ${counts.files} photos, videos, documents, notes and recipts. `
    : 'This will permanently delete all its groups, items, service providers, photos, videos, documents, notes and receipts.';
