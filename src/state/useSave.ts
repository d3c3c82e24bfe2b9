import { NavigationContext } from '@react-navigation/native';
import { useContext, useId } from 'react';
import { useSub } from '@/store';
import { runInQueue, runSaveUnlessSaving, showFailure, showFailureElsewhere } from './saves';
import { useVisit } from './visit';

/**
 * Runs a save that starts with a tap, such as deleting a record. To edit a record in a form, use
 * `useRecordForm` instead.
 *
 *   const { isSaving, save } = useSave('The recipe was not deleted.', `recipe-${id}`);
 *   const remove = () =>
 *     save(async () => {
 *       await runMutation('mutation/recipe-delete', { id });
 *       dispatch(['recipe-deleted', id]);
 *       closeScreen();
 *     });
 *
 * While the save is running, the header shows its loading bar, and a second tap does nothing. If the save
 * fails, a message says so. Saves with the same `saveQueue` run one after the other.
 */
export const useSave = (failureMessage: string, saveQueue?: string) =>
  useNamedSave([useId()], failureMessage, saveQueue);

/**
 * Like `useSave`, for sending an e-mail. `emailKey` identifies the e-mail, for example by its kind and
 * recipient. While that e-mail is being sent, no screen can send it again.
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
     * Resolves to whether the save succeeded. If nothing was saved and the user already knows why, let `send`
     * resolve to false: then no message shows.
     *
     * If the save fails after the user has moved on to another screen, the message is
     * `failureMessageElsewhere`. It should name what was not saved.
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
