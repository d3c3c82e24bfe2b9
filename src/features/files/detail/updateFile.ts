import { type AnyFile, runMutation } from '@/backend';
import { fetchLatestAnswer } from '@/state/invalidation';
import type { Place } from '@/state/places';
import { dispatch, getState } from '@/store';
import { uuidOfFile } from '../file';
import { placeOfFile } from './placeOfFile';
import { type Draft, draftOf, fieldsToSend } from './rules';

/** What the editor of a file holds. */
export interface EditedFile extends Draft {
  place: Place;
}

/**
 * Sends what the person changed. An update names all fields and the place: the others are those that the file has by
 * now, whatever the screen shows.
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
  const fields = fieldsToSend(file, { ...draftOf(file), ...changes });
  const variables = { ...fields, id: file.id, contentedId: target.uuid };
  const { content_update } = await runMutation('mutation/content-update', variables);
  const saved = { ...file, ...fields, ...content_update?.content, id: file.id };
  dispatch([
    'file-changed',
    { file: saved, place, movedTo: target.uuid === place.uuid ? undefined : target },
  ]);
  return { data: saved, place: target };
}
