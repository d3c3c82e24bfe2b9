import { useEffect, useRef, useState } from 'react';
import { isEqual } from '@/lib/isEqual';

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

const pick = <Values extends object>(
  values: Partial<Values>,
  isWanted: (field: keyof Values) => boolean,
): Partial<Values> =>
  Object.fromEntries(
    Object.entries(values).filter(([field]) => isWanted(field as keyof Values)),
  ) as Partial<Values>;

/** What was put back is no change, nor is an emptied text where there was none. */
export const changesIn = <Values extends object>({ entered, before }: Edits<Values>): Partial<Values> =>
  before ? pick(entered, field => !isEqual(entered[field] ?? '', before[field] ?? '')) : entered;

/** What was saved is of the record from then on, unless the person has changed it once more. */
export function withoutSaved<Values extends object>(
  { entered }: Edits<Values>,
  saved: Partial<Values>,
): Edits<Values> {
  const left = pick(entered, field => !isEqual(entered[field], saved[field]));
  return Object.keys(left).length > 0 ? { entered: left } : noEdits;
}

/** Nobody types so soon after a tap: it is the phone, which corrects the last word when its keyboard goes. */
const AT_ONCE_MS = 500;

/**
 * The form of a record. It keeps only what the person enters; all else follows the record, which somebody else may be
 * correcting. A save lays `changesToSend()` over the record as it is when its turn comes.
 */
export function useEdits<Values extends object>(record: Values) {
  const [edits, setEdits] = useState<Edits<Values>>(noEdits);
  const shown = { ...record, ...edits.entered };
  /** For a save that began with older ones. */
  const latest = useRef(edits);
  useEffect(() => {
    latest.current = edits;
  }, [edits]);
  const last = useRef({ edit: 0, save: 0 });
  return {
    shown,
    edit(fields: Partial<Values>) {
      last.current.edit = Date.now();
      setEdits(now => withEdits(now, { ...record, ...now.entered }, fields));
    },
    isChanged: Object.keys(changesIn(edits)).length > 0,
    changesToSend(): Partial<Values> {
      last.current.save = Date.now();
      setEdits(({ entered }) => ({ entered }));
      return changesIn(edits);
    },
    /**
     * Once `changesToSend()` were saved: whether the form may close. Who has typed on meanwhile keeps that, and the form,
     * for another save.
     */
    settle(): boolean {
      if (last.current.edit - last.current.save < AT_ONCE_MS) return true;
      const left = withoutSaved(latest.current, edits.entered);
      if (Object.keys(left.entered).length === 0) return true;
      setEdits(left);
      return false;
    },
  };
}
