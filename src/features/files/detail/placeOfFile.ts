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

/** Where a file is: with the parent that it names, else where the screen that showed it says. */
export function placeOfFile(state: State, parent: AnyFile['parent'], openedFrom?: Place): Place | undefined {
  const kind = kinds.get(parent?.__typename);
  if (!kind || !parent?.id) return openedFrom;
  const opener = openedFrom?.kind === kind ? openedFrom : undefined;
  // The home's own list names the home by its id alone.
  const homeById = state.outline?.properties.find(({ id }) => id === parent.id);
  const uuid =
    parent.uuid ?? homeById?.uuid ?? (kind === 'property' && opener ? opener.uuid : (parent.id as Uuid));

  // What the search finds names neither its home nor its item.
  const known = currentNameOfPlace(kind, surroundingsOf(state, uuid));
  const name = known || parent.nickname || parent.tagName || parent.name || opener?.name || '';
  return { kind, uuid, name };
}
