import { useState } from 'react';
import type { AnyFile } from '@/backend';
import { addMissingEntries, includesEntry } from './form';

/**
 * What a task has picked although its place does not offer it, as after a move. It stays on the screen when it is
 * taken off the task, so that a second tap brings it back.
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
