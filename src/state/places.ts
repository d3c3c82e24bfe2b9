/** Where files and tasks belong, and what lies around such a place. */
import type { Id, Uuid } from '@/lib/ids';
import type { State, StorePart } from '@/store';
import { groupsIn, homesOf, type OutlinedGroup, type OutlinedHome, outlineOfGroup } from './household';
import { answerIn } from './shared';

/** A home, a group or an item. Places are told apart by `uuid`: names repeat. */
export interface Place {
  kind: 'property' | 'group' | 'item';
  uuid: Uuid;
  name: string;
}

/** What the backend calls each kind. */
export const backendTypeNames = { property: 'Property', group: 'AssetGroup', item: 'Asset' } as const;

/** Answers give a group's uuid as its `id`. */
export const placeOfGroup = ({ id, name }: { id: Uuid; name?: string | null }): Place => ({
  kind: 'group',
  uuid: id,
  name: name ?? '',
});

/** Only some answers mark the samples. */
type Named = { name?: string | null; sample?: boolean };

/** The group that shows new users what items look like: nothing is added to it. */
export const isExampleGroup = ({ name, sample }: Named) => sample === true || name === 'Examples';

/** The group for what has no other. */
export const EVERYTHING_ELSE = 'Everything Else';

/** The groups that an item or a file can go into. */
export const withoutExampleGroup = <G extends Named>(groups: readonly G[] | null | undefined) =>
  (groups ?? []).filter(group => !isExampleGroup(group));

/** Where an item or a file goes when nobody has chosen. */
export const defaultGroup = <G extends Named>(groups: readonly G[]): G | undefined =>
  groups.find(({ name }) => name === EVERYTHING_ELSE) ?? withoutExampleGroup(groups)[0];

/** A place with those that hold it: an item has all three, a home only itself. */
export interface Surroundings {
  home: OutlinedHome;
  group?: OutlinedGroup;
  item?: OutlinedGroup['assets'][number];
}

declare module '@/store' {
  interface Subs {
    'home-id': (home: Uuid | undefined) => Id | undefined;
    surroundings: (place: Uuid | null | undefined) => Surroundings | undefined;
    /** Of any of the user's homes, also of one that is still on its way. Undefined until they are loaded. */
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

/** The homes that any answer has told of. */
const knownHomesIn = (state: State) =>
  [
    state.session.comingProperty,
    state.store.selectedProperty,
    ...(state.outline?.properties ?? []),
    ...homesOf(answerIn(state, 'properties')?.data?.me),
  ].flatMap(home => home ?? []);
type KnownHome = ReturnType<typeof knownHomesIn>[number];

const loadedOutlines = new WeakMap<object, { home: KnownHome; outline: Outline }>();

/** The same of the one home whose groups are loaded: that of all homes is large, and can take long. */
function outlineOfLoaded(state: State): Outline | undefined {
  const loaded = answerIn(state, 'asset-groups')?.data?.property;
  // The answer names its home, which need not be the one that is shown.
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
 * Finds a home, group or item in any of the user's homes; undefined where nothing that is loaded knows it. Worked out
 * once for each outline: pass the state, not a draft. A screen reads it with `useSurroundings`, which asks then.
 */
export function surroundingsOf(state: State, place: Uuid | null | undefined): Surroundings | undefined {
  if (!place) return undefined;
  // An item that is newer than the outline names its group itself.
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

/** The id of one of the user's homes, as soon as any answer has told it. */
export const homeIdIn = (state: State, uuid: Uuid | undefined): Id | undefined =>
  knownHomesIn(state).find(home => home.uuid === uuid)?.id;

export const placesPart = {
  subs: { 'home-id': homeIdIn, surroundings: surroundingsOf, 'groups-of-home': groupsOfHome },
} satisfies StorePart;
