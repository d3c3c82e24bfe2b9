/** The answers that show a file, and how they follow what happens to it. */
import type { AnyId, Uuid } from '@/lib/ids';
import { answerIn } from '@/state/generic';
import { openGroupIn } from '@/state/household';
import type { State } from '@/store';

type FileList = { id: AnyId }[];

/** The loaded lists that a file stands in: those of its group or item, or without one those of the home. */
function listsOf(db: State, parent?: Uuid): FileList[] {
  const holders = parent
    ? [openGroupIn(db, parent), answerIn(db, ['asset', parent])?.data?.asset]
    : [
        answerIn(db, 'property-content')?.data?.property,
        answerIn(db, 'asset-groups')?.data?.property,
        db.store.selectedProperty,
      ];
  return holders.flatMap(holder => (holder?.contents ? [holder.contents] : []));
}

export function removeFile(db: State, id: AnyId, parent?: Uuid): void {
  for (const files of listsOf(db, parent)) {
    const index = files.findIndex(file => file.id === id);
    if (index >= 0) files.splice(index, 1);
  }
}
