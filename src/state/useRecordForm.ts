import { useEffect, useId } from 'react';
import { dispatch, dispatchSync } from '@/store';
import { changesIn, editsOf, useEdits } from './formEdits';
import { runInQueue } from './saves';
import { useSave } from './useSave';
import { useVisit, type Visit } from './visit';

/** Nobody types so soon after a tap: it is the phone, which corrects the last word when its keyboard goes. */
const AUTOCORRECT_MS = 500;

/** How many forms of a record are open. */
const openForms = new Map<string, number>();

/**
 * The form of a record. `values` are the record's own, and the form lays over them what the person has entered.
 *
 *   const { shown, edit, isSaving, submit } = useRecordForm(`recipe-${id}`, textsOf(recipe), 'The recipe was not saved.');
 *   const done = () => submit(changes => updateRecipe(recipe, changes), closeScreen);
 *
 * Its saves wait for each other in the record's `line`; what is saved as one, such as the members of a home, shares a
 * line. The form of a new thing has no line, and needs a name only where several screens share it.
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
      // Another one may take its place at once.
      Promise.resolve().then(() => openForms.has(name) || dispatch(['form-left', name]));
    };
  }, [name]);

  const changesNow = () => changesIn(editsOf(name)) as Partial<Values>;

  return {
    formValues,
    originalValues,
    edit,
    isChanged,
    /** This very form's save, not that of an earlier visit. */
    isSaving,
    /**
     * `send` gets what the person has changed when the save's turn comes, and lays it over the record as it is by then
     * (`fetchLatestAnswer`). It resolves to what was saved, or to false when nothing was and the person knows why.
     *
     * Then `leave` leads on, unless the person has typed on meanwhile: that stays, and the form with it, for another
     * save. Another save of a new thing would make a second one, so its form always leads on. Somebody may have left
     * already: `leave` only moves this very screen (`useCloseScreen`, `useIfOnTop`).
     *
     * `failureMessageElsewhere` tells a failure after the form was left: it names what was not saved.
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
        // Emptied, the form of a new thing would show so while it closes. What was entered goes with it.
        settle(!isNew);
        if (isNew) return void leave(saved);
        const { entered, before, editedAt } = editsOf(name);
        const hasNewerEdits = Object.keys(changesNow()).length > 0 && editedAt >= sentAt + AUTOCORRECT_MS;
        // Another screen's save of the same form has failed meanwhile.
        const hasRestoredEdits = Object.keys(entered).some(field => !(field in before));
        if (!hasNewerEdits && !hasRestoredEdits) leave(saved);
      }, failureMessageElsewhere);
    },
    /** Forgets what was not sent, where the form stays mounted when it is left. */
    discard: () => dispatch(['form-left', name]),
  };
}
