import { NavigationContext } from '@react-navigation/native';
import { useContext, useId } from 'react';
import { useSub } from '@/store';
import { runInQueue, runSaveUnlessSaving, showFailure, showFailureElsewhere } from './saves';
import { useVisit } from './visit';

/**
 * Saves a change that is not made in a record's form (for those see `useRecordForm`). Meanwhile the header
 * shows its loading bar. If the save fails, a message says so.
 *
 *   const { isSaving, save } = useSave('The recipe was not deleted.', `recipe-${id}`);
 *   const remove = () =>
 *     save(async () => {
 *       await runMutation('mutation/recipe-delete', { id });
 *       dispatch(['recipe-deleted', id]);
 *       closeScreen();
 *     });
 *
 * With a `saveQueue`, the save waits for earlier saves of the same record or list. While a save is running, a
 * second tap on the same screen does nothing.
 */
export const useSave = (failureMessage: string, saveQueue?: string) =>
  useNamedSave([useId()], failureMessage, saveQueue);

/**
 * Like `useSave`, for sending an e-mail. `emailKey` identifies the e-mail, such as its kind and recipient:
 * while it is being sent, no screen can send it again.
 */
export const useSendEmail = (failureMessage: string, emailKey: string, saveQueue?: string) =>
  useNamedSave([useId(), `mail ${emailKey}`], failureMessage, saveQueue);

function useNamedSave(names: readonly string[], failureMessage: string, saveQueue?: string) {
  const visit = useVisit();
  const navigation = useContext(NavigationContext);
  const isInFront = () => navigation?.isFocused() ?? true;
  return {
    isSaving: useSub('saving?', ...names),
    /**
     * Resolves to whether the save succeeded. `send` may resolve to false if nothing was saved and the user
     * knows why. `failureMessageElsewhere` names what was not saved. It is shown if the save fails after the
     * user has left the screen or opened another one over it.
     */
    save: (send: () => Promise<unknown>, failureMessageElsewhere = failureMessage) =>
      runSaveUnlessSaving(
        names,
        error =>
          visit.current && isInFront()
            ? showFailure(failureMessage, error)
            : showFailureElsewhere(failureMessageElsewhere, error),
        () => runInQueue(saveQueue, send),
      ),
  };
}
