import { type AnyFile, runMutation } from '@/backend';
import type { Place } from '@/state/places';
import { unlessGone } from '@/state/unlessGone';
import { dispatch } from '@/store';

export async function deleteFile(file: AnyFile, place: Place): Promise<void> {
  await unlessGone(runMutation('mutation/content-delete', { id: file.id }));
  dispatch(['file-deleted', { file, place }]);
}
