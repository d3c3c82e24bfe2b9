import { type AnyFile, isGone, runMutation } from '@/backend';
import { goneIsDone, noteDeletion } from '@/state/gone';
import type { Place } from '@/state/places';
import { dispatch } from '@/store';
import { uuidOfFile } from './file';

export async function deleteFile(file: AnyFile, place: Place): Promise<void> {
  const uuid = uuidOfFile(file);
  const deletion = runMutation('mutation/content-delete', { id: file.id });
  await noteDeletion(
    uuid,
    goneIsDone(deletion, () => isGone('Content', uuid)),
  );
  dispatch(['file-deleted', { file, place }]);
}
