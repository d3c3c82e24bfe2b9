/** All homes with their groups and items, as the rows of one list. */
import { placeOfItem } from '@/features/items/names';
import type { Uuid } from '@/lib/ids';
import type { OutlinedGroup, OutlinedHome } from '@/state/household';
import { type Place, placeOfGroup, type Surroundings } from '@/state/places';
import { placeOfHome } from './names';

export interface PlaceRow {
  place: Place;
  surroundings: Surroundings;
  label: string;
  /** The number of items in a group. Absent for homes and items. */
  count?: number;
  /** Whether the row is expanded. Absent if it cannot be expanded. */
  isOpen?: boolean;
}

interface Tree {
  homes: readonly OutlinedHome[];
  groups: Partial<Record<Uuid, OutlinedGroup>>;
  /** The kinds of places that can be chosen. Rows expand only to show such places. */
  levels: readonly Place['kind'][];
  thisHome: Uuid | undefined;
  isOpen: (place: Uuid) => boolean;
}

export function placeRows({ homes, groups, levels, thisHome, isOpen }: Tree): PlaceRow[] {
  const groupRows = (home: OutlinedHome, group: OutlinedGroup): PlaceRow[] => {
    const count = group.assetCount ?? 0;
    const row: PlaceRow = {
      place: placeOfGroup({ id: group.uuid, name: group.name }),
      surroundings: { home, group },
      label: (group.name ?? '').toUpperCase(),
      count,
      isOpen: count > 0 && levels.includes('item') ? isOpen(group.uuid) : undefined,
    };
    const items = (row.isOpen ? group.assets : []).map(item => {
      const place = placeOfItem(item);
      return { place, surroundings: { home, group, item }, label: place.name };
    });
    return [row, ...items];
  };

  return homes.flatMap(home => {
    const place = placeOfHome(home);
    const name = (home.nickname || home.address?.street1 || place.name).toUpperCase();
    const row: PlaceRow = {
      place,
      surroundings: { home },
      label: home.uuid === thisHome ? `THIS PROPERTY (${name})` : name,
      isOpen: levels.includes('group') ? isOpen(home.uuid) : undefined,
    };
    const shown = row.isOpen ? home.assetGroups.flatMap(uuid => groups[uuid] ?? []) : [];
    return [row, ...shown.flatMap(group => groupRows(home, group))];
  });
}
