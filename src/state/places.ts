/**
 * Places are the homes, groups and items that files and tasks belong to. This file finds out which home and
 * group contain a place.
 */
import type { Id, Uuid } from '@/lib/ids';
import type { State, StorePart } from '@/store';
import { groupsIn, homesOf, type OutlinedGroup, type OutlinedHome, outlineOfGroup } from './household';
import { answerIn } from './shared';

/** A home, a group or an item. Compare places by `uuid`: several can have the same name. */
export interface Place {
  kind: 'property' | 'group' | 'item';
  uuid: Uuid;
  name: string;
}

/** The backend's type name for each kind of place. */
export const backendTypeNames = { property: 'Property', group: 'AssetGroup', item: 'Asset' } as const;

/** Expects the group's uuid in `id`, where most of the backend's answers have it. */
export const placeOfGroup = ({ id, name }: { id: Uuid; name?: string | null }): Place => ({
  kind: 'group',
  uuid: id,
  name: name ?? '',
});

/** `sample` marks the group with the example items, but only some answers contain this field. */
type Named = { name?: string | null; sample?: boolean };

/** Whether this is the group that shows new users what items look like. Nothing can be added to it. */
export const isExampleGroup = ({ name, sample }: Named) => sample === true || name === 'Examples';

/** The name of the group for items that fit into no other group. */
export const EVERYTHING_ELSE = 'Everything Else';

/** The groups that an item or a file can be added to. */
export const withoutExampleGroup = <G extends Named>(groups: readonly G[] | null | undefined) =>
  (groups ?? []).filter(group => !isExampleGroup(group));

/** The group for a new item or file if the user has chosen none. */
export const defaultGroup = <G extends Named>(groups: readonly G[]): G | undefined =>
  groups.find(({ name }) => name === EVERYTHING_ELSE) ?? withoutExampleGroup(groups)[0];

/** A place and what contains it: for an item its group and home, for a group its home. */
export interface Surroundings {
  home: OutlinedHome;
  group?: OutlinedGroup;
  item?: OutlinedGroup['assets'][number];
}

declare module '@/store' {
  interface Subs {
    'home-id': (home: Uuid | undefined) => Id | undefined;
    surroundings: (place: Uuid | null | undefined) => Surroundings | undefined;
    /** The groups of the given home, which may be another home than the one shown. Undefined until known. */
    'groups-of-home': (home: Id | undefined) => OutlinedGroup[] | undefined;
  }
}

type Outline = NonNullable<State['outline']>;
const indexes = new WeakMap<Outline, Map<Uuid, Surroundings>>();

function indexOf(outline: Outline): Map<Uuid, Surroundings> {
  const known = indexes.get(outline);
  if (known) return known;
  const index = new Map<Uuid, Surroundings>();
  for (const home of outline.properties) {
    index.set(home.uuid, { home });
    for (const group of home.assetGroups.flatMap(uuid => outline.groupsByUuid[uuid] ?? [])) {
      index.set(group.uuid, { home, group });
      for (const item of group.assets) index.set(item.uuid, { home, group, item });
    }
  }
  indexes.set(outline, index);
  return index;
}

/** The homes in all loaded answers. The same home can occur several times. */
const knownHomesIn = (state: State) =>
  [
    state.session.comingProperty,
    state.store.selectedProperty,
    ...(state.outline?.properties ?? []),
    ...homesOf(answerIn(state, 'properties')?.data?.me),
  ].flatMap(home => home ?? []);
type KnownHome = ReturnType<typeof knownHomesIn>[number];

const loadedOutlines = new WeakMap<object, { home: KnownHome; outline: Outline }>();

/**
 * The outline (groups and items) of a single home: the one whose groups are loaded. It is used until the
 * outline of all homes has arrived, which can take long.
 */
function outlineOfLoaded(state: State): Outline | undefined {
  const loaded = answerIn(state, 'asset-groups')?.data?.property;
  // The loaded groups may belong to another home than the one shown, so search all known homes.
  const home = loaded && knownHomesIn(state).find(({ id }) => id === loaded.id);
  if (!home) return undefined;
  const known = loadedOutlines.get(loaded);
  if (known?.home === home) return known.outline;
  const { id, uuid, nickname, address } = home;
  const groups = groupsIn(state).map(group => outlineOfGroup(group));
  const outline = {
    properties: [{ id, uuid, nickname, address, assetGroups: groups.map(group => group.uuid) }],
    groupsByUuid: Object.fromEntries(groups.map(group => [group.uuid, group])),
  };
  loadedOutlines.set(loaded, { home, outline });
  return outline;
}

/**
 * Finds the home and the group that contain a place. Undefined if the loaded data does not contain the place.
 * Handlers must pass `state`, not their draft `db`, as the search index is cached for `state`. Screens use
 * `useSurroundings`, which also loads missing data.
 */
export function surroundingsOf(state: State, place: Uuid | null | undefined): Surroundings | undefined {
  if (!place) return undefined;
  // A new item may be missing from the loaded outline (the groups and items of all homes). Then look for its
  // group, which the item's own query has returned.
  const group = answerIn(state, ['asset', place])?.data?.asset?.parent?.id;
  const findIn = (outline: Outline | undefined) => {
    const index = outline && indexOf(outline);
    return index?.get(place) ?? (group ? index?.get(group) : undefined);
  };
  return findIn(state.outline) ?? findIn(outlineOfLoaded(state));
}

function groupsOfHome(state: State, id: Id | undefined): OutlinedGroup[] | undefined {
  const outline = state.outline;
  const home = outline?.properties.find(other => other.id === id);
  if (home) return home.assetGroups.flatMap(uuid => outline?.groupsByUuid[uuid] ?? []);
  const isLoaded = answerIn(state, 'asset-groups')?.data?.property?.id === id;
  return isLoaded ? groupsIn(state).map(group => outlineOfGroup(group)) : undefined;
}

/** The id of the user's home with this uuid; undefined until an answer with that home is loaded. */
export const idOfHomeIn = (state: State, uuid: Uuid | undefined): Id | undefined =>
  knownHomesIn(state).find(home => home.uuid === uuid)?.id;

export const placesPart = {
  subs: { 'home-id': idOfHomeIn, surroundings: surroundingsOf, 'groups-of-home': groupsOfHome },
} satisfies StorePart;
