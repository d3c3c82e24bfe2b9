import { useState } from 'react';
import type { AnyFile } from '@/backend';
import { addMissingEntries, includesEntry } from './form';

/**
 * Returns the entries that are picked for a task although its place does not offer them, for example after a
 * move. An entry that the user removes from the task stays in this list, so that another tap can add it
 * again.
 */
export function usePickedNotOffered<T extends Pick<AnyFile, 'id' | 'uuid'>>(
  picked: readonly T[],
  offered: readonly T[],
): T[] {
  const [seen, setSeen] = useState(picked);
  const all = addMissingEntries(seen, picked);
  if (all.length > seen.length) setSeen(all);
  return all.filter(entry => !includesEntry(offered, entry));
}
