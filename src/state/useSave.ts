import { NavigationContext } from '@react-navigation/native';
import { useContext, useId } from 'react';
import { useSub } from '@/store';
import { runInQueue, runSaveUnlessSaving, showFailure, showFailureElsewhere } from './saves';
import { useVisit } from './visit';

/**
 * Sends what is no record's form (for those see `useRecordForm`): under the header's loading bar, and a failure is
 * told. The screen is left as it is, so what was typed stays.
 *
 *   const { isSaving, save } = useSave('The recipe was not deleted.', `recipe-${id}`);
 *   const remove = () =>
 *     save(async () => {
 *       await runMutation('mutation/recipe-delete', { id });
 *       dispatch(['recipe-deleted', id]);
 *       closeScreen();
 *     });
 *
 * With a `line`, which is that of a record or a list, it waits for the saves before it. Only a second tap on the same
 * screen does nothing.
 */
export const useSave = (failureMessage: string, saveQueue?: string) =>
  useNamedSave([useId()], failureMessage, saveQueue);

/**
 * For what sends a mail, of which `mail` says whose and what. While the same one is under way it is not sent again, from
 * whichever visit.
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
     * Resolves to whether it was saved. `send` may give false for "no, and the person knows why". `failureMessageElsewhere` tells a
     * failure after the screen was left, or when another one lies over it: it names what was not saved.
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
