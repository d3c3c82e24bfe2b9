import { useEffect, useId } from 'react';
import { dispatch, dispatchSync } from '@/store';
import { changesIn, editsOf, useEdits } from './formEdits';
import { runInQueue } from './saves';
import { useSave } from './useSave';
import { useVisit, type Visit } from './visit';

/**
 * Saving closes the keyboard, and the phone may then autocorrect the last word. So an edit that comes this
 * soon after saving does not count as typing.
 */
const AUTOCORRECT_MS = 500;

/** For each form name, how many forms are open. Forms with the same name share their edits. */
const openForms = new Map<string, number>();

/**
 * The form of a record. It shows the record's `values`, replaced by whatever the user has entered.
 *
 *   const { formValues, edit, isSaving, submit } =
 *     useRecordForm(`recipe-${id}`, textsOf(recipe), 'The recipe was not saved.');
 *   const done = () => submit(changes => updateRecipe(recipe, changes), closeScreen);
 *
 * Saves with the same `saveQueue` run one after the other. Records that are saved together, such as the
 * members of a home, share a queue.
 *
 * For a new record, pass null as `saveQueue`, and a `recordKey` only if several screens share the form.
 */
export function useRecordForm<Values extends object>(
  recordKey: string | undefined,
  values: Values,
  failureMessage: string,
  saveQueue: string | null = recordKey ?? null,
) {
  const ownName = useId();
  const name = recordKey ?? ownName;
  const { formValues, originalValues, edit, isChanged } = useEdits(name, values);
  const { isSaving, save } = useSave(failureMessage);
  const visit = useVisit();
  const isNew = saveQueue === null;

  useEffect(() => {
    openForms.set(name, (openForms.get(name) ?? 0) + 1);
    return () => {
      const left = (openForms.get(name) ?? 1) - 1;
      openForms.set(name, left);
      if (left > 0) return;
      openForms.delete(name);
      // If another form of this record opens in the same render, that form takes over the edits. Otherwise,
      // delete the edits.
      Promise.resolve().then(() => openForms.has(name) || dispatch(['form-left', name]));
    };
  }, [name]);

  const changesNow = () => changesIn(editsOf(name)) as Partial<Values>;

  return {
    formValues,
    originalValues,
    edit,
    isChanged,
    /** Whether this form is being saved. Saves that began before the form was opened do not count. */
    isSaving,
    /**
     * Saves the changes in the form, then closes the form:
     * 1. Waits for earlier saves in the same queue.
     * 2. Calls `send` with the user's changes. If nothing was saved and the user already knows why, `send`
     *    must resolve to false, and the form stays open.
     * 3. Passes the result of `send` to `leave`, which closes the form. But if the user has typed more in the
     *    meantime, the form stays open for another save. The form of a new record always closes, as another
     *    save would create a second record.
     *
     * The user may have left the form before the save ends. So `leave` must not close any other screen: see
     * `useCloseScreen` and `useIfOnTop`. If the save fails then, the user sees `failureMessageElsewhere`,
     * which names what was not saved.
     */
    submit<Saved>(
      send: (changes: Partial<Values>, visit: Visit) => Promise<Saved | false>,
      leave: (saved: Saved) => void,
      failureMessageElsewhere?: string,
    ): Promise<boolean> {
      return save(async () => {
        const changes = changesNow();
        const sentAt = Date.now();
        dispatchSync(['form-sent', name, changes]);
        const settle = (isSaved: boolean) =>
          dispatchSync([
            'form-settled',
            name,
            changes,
            isSaved ? 'saved' : openForms.has(name) ? 'kept' : 'dropped',
          ]);
        const saved = await runInQueue(saveQueue, () => send(changes, visit)).catch(error => {
          settle(false);
          throw error;
        });
        if (saved === false) {
          settle(false);
          return false;
        }
        // The form of a new record is still visible while it closes. Without the entered values, its fields
        // would suddenly be empty. So the form keeps the values until it has closed.
        settle(!isNew);
        if (isNew) return void leave(saved);
        const { entered, before, editedAt } = editsOf(name);
        const hasNewerEdits = Object.keys(changesNow()).length > 0 && editedAt >= sentAt + AUTOCORRECT_MS;
        // If another save of this form has failed in the meantime, its changes are back in the form. Then the
        // form stays open.
        const hasRestoredEdits = Object.keys(entered).some(field => !(field in before));
        if (!hasNewerEdits && !hasRestoredEdits) leave(saved);
      }, failureMessageElsewhere);
    },
    /** Forgets unsent edits. Only needed if the form stays mounted after the user has left it. */
    discard: () => dispatch(['form-left', name]),
  };
}
