import { type AnyFile, runMutation, runQuery } from '@/backend';
import type { Place } from '@/state/places';
import { dispatch, getState } from '@/store';
import { uuidOfFile } from '../file';
import { placeOfFile } from './placeOfFile';
import { type Draft, draftOf, fieldsToSend } from './rules';

/**
 * Sends what the person changed. An update names all fields and the place: the others are those that the file has by
 * now, whatever the screen shows.
 */
export async function updateFile(
  shown: AnyFile,
  shownPlace: Place,
  changes: Partial<Draft>,
  chosen: Place | undefined,
): Promise<{ data: AnyFile; place: Place }> {
  const { entity } = await runQuery('query/content', { id: uuidOfFile(shown) });
  const file = { ...shown, ...entity, id: shown.id };
  const place = placeOfFile(getState(), file.parent, shownPlace) ?? shownPlace;
  const target = chosen ?? place;
  const fields = fieldsToSend(file, { ...draftOf(file), ...changes });
  const variables = { ...fields, id: file.id, contentedId: target.uuid };
  const answer = await runMutation('mutation/content-update', variables);
  const saved = { ...file, ...fields, ...answer.content_update?.content, id: file.id };
  dispatch([
    'file-changed',
    { file: saved, place, movedTo: target.uuid === place.uuid ? undefined : target },
  ]);
  return { data: saved, place: target };
}
