import { useState } from 'react';
import type { AnyFile } from '@/backend';
import { addMissingEntries, includesEntry } from './form';

/**
 * A task can have parts or files that are not among those `offered` for its item, group or home, for example
 * after a move. This returns them, so that the screen can show them, too. If the user removes a file from the
 * task, the file stays on the screen, and another tap can add it again.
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
