import { useState } from 'react';
import { changesSince } from '@/lib/changesSince';

/** What a person has entered in the form of a record. */
export interface Edits<Values> {
  entered: Partial<Values>;
  /** What stood in these fields before. Absent once a save was tried: that may have gone through. */
  before?: Partial<Values>;
}

export const noEdits = { entered: {}, before: {} };

/** `shown` is what the form showed when the person changed these fields. */
export function withEdits<Values extends object>(
  { entered, before }: Edits<Values>,
  shown: Values,
  fields: Partial<Values>,
): Edits<Values> {
  const names = Object.keys(fields) as (keyof Values)[];
  const found = Object.fromEntries(names.map(name => [name, shown[name]])) as Partial<Values>;
  return { entered: { ...entered, ...fields }, before: before && { ...found, ...before } };
}

/** What was put back is no change. */
export const changesIn = <Values extends object>({ entered, before }: Edits<Values>): Partial<Values> =>
  before ? changesSince(entered, [before]) : entered;

/**
 * The form of a record. It keeps only what the person enters; all else follows the record, which somebody else may be
 * correcting. A save lays `changesToSend()` over the record as it is when its turn comes.
 */
export function useEdits<Values extends object>(record: Values) {
  const [edits, setEdits] = useState<Edits<Values>>(noEdits);
  const shown = { ...record, ...edits.entered };
  return {
    shown,
    edit: (fields: Partial<Values>) => setEdits(now => withEdits(now, { ...record, ...now.entered }, fields)),
    isChanged: Object.keys(changesIn(edits)).length > 0,
    changesToSend(): Partial<Values> {
      setEdits(({ entered }) => ({ entered }));
      return changesIn(edits);
    },
  };
}
