import type { AnyFile } from '@/backend';
import { currentNameOfPlace } from '@/features/properties/currentNameOfPlace';
import type { Uuid } from '@/lib/ids';
import { type Place, surroundingsOf } from '@/state/places';
import type { State } from '@/store';

const kinds = new Map<string | undefined, Place['kind']>([
  ['Property', 'property'],
  ['AssetGroup', 'group'],
  ['Asset', 'item'],
]);

/**
 * Returns the home, group or item that a file belongs to. This is normally the file's `parent`. For a file
 * without a `parent`, it is `openedFrom`, the place that the previous screen passed on.
 */
export function placeOfFile(state: State, parent: AnyFile['parent'], openedFrom?: Place): Place | undefined {
  const kind = kinds.get(parent?.__typename);
  if (!kind || !parent?.id) return openedFrom;
  const opener = openedFrom?.kind === kind ? openedFrom : undefined;
  // In the home's own list of files, `parent` has only the id of the home, not its uuid.
  const homeById = state.outline?.properties.find(({ id }) => id === parent.id);
  const uuid =
    parent.uuid ?? homeById?.uuid ?? (kind === 'property' && opener ? opener.uuid : (parent.id as Uuid));

  // Search results lack the names of homes and items, so look up the name by the uuid first.
  const known = currentNameOfPlace(kind, surroundingsOf(state, uuid));
  const name = known || parent.nickname || parent.tagName || parent.name || opener?.name || '';
  return { kind, uuid, name };
}
