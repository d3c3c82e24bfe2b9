import { type AnyFile, isGone, runMutation } from '@/backend';
import { goneIsDone } from '@/state/gone';
import type { Place } from '@/state/places';
import { dispatch } from '@/store';
import { uuidOfFile } from './file';

export async function deleteFile(file: AnyFile, place: Place): Promise<void> {
  await goneIsDone(runMutation('mutation/content-delete', { id: file.id }), () =>
    isGone('Content', uuidOfFile(file)),
  );
  dispatch(['file-deleted', { file, place }]);
}
