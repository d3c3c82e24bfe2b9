import { type AnyFile, isGone, runMutation } from '@/backend';
import type { Place } from '@/state/places';
import { unlessGone } from '@/state/unlessGone';
import { dispatch } from '@/store';
import { uuidOfFile } from './file';

export async function deleteFile(file: AnyFile, place: Place): Promise<void> {
  await unlessGone(runMutation('mutation/content-delete', { id: file.id }), () =>
    isGone('Content', uuidOfFile(file)),
  );
  dispatch(['file-deleted', { file, place }]);
}
