/*
 * Deletes a file on the backend, accepting a record that is already gone as deleted, and then
 * tells the store which file has left which place.
 */
import { type AnyFile, isRecordDeleted, runMutation } from '@/backend';
import { ignoreNotFound, trackDeletion } from '@/state/deletions';
import type { Place } from '@/state/places';
import { dispatch } from '@/store';
import { uuidOfFile } from './file';

export async function deleteFile(file: AnyFile, place: Place): Promise<void> {
  // The mutation needs the file's `id`, but the tracking and the check for a deleted record need
  // its uuid.
  const uuid = uuidOfFile(file);
  const deletion = runMutation('mutation/content-delete', { id: file.id });
  await trackDeletion(
    uuid,
    ignoreNotFound(deletion, () => isRecordDeleted('Content', uuid)),
  );
  dispatch(['file-deleted', { file, place }]);
}
