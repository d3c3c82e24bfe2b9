import { type AnyFile, runMutation } from '@/backend';
import { fetchLatestAnswer } from '@/state/invalidation';
import type { Place } from '@/state/places';
import { dispatch, getState } from '@/store';
import { uuidOfFile } from '../file';
import { placeOfFile } from './placeOfFile';
import { type Draft, draftOf, fileInput } from './rules';

export interface EditedFile extends Draft {
  place: Place;
}

/**
 * Saves what the user has changed. The backend requires all fields of the file, even the unchanged ones.
 * These are taken from the backend's latest version, since another member may have changed them.
 */
export async function updateFile(
  shown: AnyFile,
  shownPlace: Place,
  changes: Partial<EditedFile>,
): Promise<{ data: AnyFile; place: Place }> {
  const answer = await fetchLatestAnswer(['content', uuidOfFile(shown)]);
  const file = { ...shown, ...answer?.entity, id: shown.id };
  const place = placeOfFile(getState(), file.parent, shownPlace) ?? shownPlace;
  const target = changes.place ?? place;
  const fields = fileInput(file, { ...draftOf(file), ...changes });
  const variables = { ...fields, id: file.id, contentedId: target.uuid };
  const { content_update } = await runMutation('mutation/content-update', variables);
  const saved = { ...file, ...fields, ...content_update?.content, id: file.id };
  dispatch([
    'file-changed',
    { file: saved, place, movedTo: target.uuid === place.uuid ? undefined : target },
  ]);
  return { data: saved, place: target };
}
