import { useEffect, useId } from 'react';
import { dispatch, dispatchSync } from '@/store';
import { changesIn, editsOf, useEdits } from './formEdits';
import { runInQueue } from './saves';
import { useSave } from './useSave';
import { useVisit, type Visit } from './visit';

/** An edit this soon after saving is not typing: the phone autocorrects when its keyboard closes. */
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
 * members of a home, share a queue. For a new record `saveQueue` must be null, and `recordKey` is needed only
 * if several screens share the form.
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
      // If another form of the same record opens at the same moment, keep these edits for that form.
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
     * `send` is called once the earlier saves in the queue have ended. It gets the changes that the user made
     * before tapping to save, and applies them to the latest version of the record (`fetchLatestAnswer`). It
     * resolves to the argument for `leave`, or to false if nothing was saved and the user already knows why.
     *
     * Then `leave` is called, unless the user has typed more in the meantime: then the form stays open for
     * another save. The form of a new record always closes, since another save would create a second
     * record. The user may already have left, so `leave` must close only this very screen
     * (`useCloseScreen`, `useIfOnTop`).
     *
     * `failureMessageElsewhere` is shown if the save fails after the form was
     * left: it names what was not saved.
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
        // While the form of a new record closes, it must still show the entered values, not empty fields. So
        // they are put back into the form, and deleted once it has closed.
        settle(!isNew);
        if (isNew) return void leave(saved);
        const { entered, before, editedAt } = editsOf(name);
        const hasNewerEdits = Object.keys(changesNow()).length > 0 && editedAt >= sentAt + AUTOCORRECT_MS;
        // A save from another screen of the same form has failed, and its changes are back in the form.
        const hasRestoredEdits = Object.keys(entered).some(field => !(field in before));
        if (!hasNewerEdits && !hasRestoredEdits) leave(saved);
      }, failureMessageElsewhere);
    },
    /** Forgets unsent edits. Only needed if the form stays mounted after the user has left it. */
    discard: () => dispatch(['form-left', name]),
  };
}
