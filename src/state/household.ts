/**
 * Selectors for the loaded data of the household: the user, the groups of the selected home, and the outline,
 * which lists the groups and items of all homes. If a handler passes its draft of the state, the result is
 * part of the draft, and the handler may change it.
 */
import type { AnswerTo, Group, GroupDetails, Me } from '@/backend';
import type { Uuid } from '@/lib/ids';
import type { AnyEvent, State } from '@/store';
import { answerIn } from './shared';

type OutlineAnswer = AnswerTo<'query/change-parent-screen-query'>;
type HomeAnswer = NonNullable<
  NonNullable<NonNullable<OutlineAnswer['me']>['propertyRights']>[number]['property']
>;
/** A group in any of the user's homes, with its items. */
export type OutlinedGroup = NonNullable<HomeAnswer['assetGroups']>[number];
/** A home that lists only the uuids of its groups. The groups themselves are in `outline.groupsByUuid`. */
export type OutlinedHome = Omit<HomeAnswer, 'assetGroups'> & { assetGroups: Uuid[] };

declare module '@/store' {
  interface State {
    /** The groups and items in all of the user's homes. If a reload fails, the earlier version stays. */
    outline?: { properties: OutlinedHome[]; groupsByUuid: Partial<Record<Uuid, OutlinedGroup>> };
  }
}

/**
 * Converts a loaded group to the form that the state keeps for the groups of all homes. If a user has typed
 * the model number of an item, the loaded group lacks this number. Then the number is taken from
 * `typedModelNumbers`, by the uuid of the item.
 */
export const outlineOfGroup = (
  { groupId, id, name, assets }: Group,
  typedModelNumbers?: ReadonlyMap<Uuid, string | null>,
): OutlinedGroup => ({
  id: groupId,
  uuid: id,
  name,
  assetCount: assets.length,
  assets: assets.map(item => ({
    id: item.id,
    uuid: item.uuid,
    tagName: item.tagName,
    nickname: item.nickname,
    manufacturerName: item.manufacturerName,
    modelNumber: item.model?.number ?? typedModelNumbers?.get(item.uuid) ?? null,
  })),
});

/**
 * The signed-in user; undefined until the initial data is loaded. If a handler passes its draft of the state,
 * the handler may change the returned user.
 */
export const meIn = (state: State): Me | null | undefined => answerIn(state, 'initial-data')?.data?.me;

/** The groups of the selected home in display order. */
export const groupsIn = (state: State): Group[] =>
  answerIn(state, 'asset-groups')?.data?.property?.assetGroups ?? [];

export const groupIn = (state: State, uuid: Uuid | null | undefined): Group | undefined =>
  groupsIn(state).find(group => group.id === uuid);

/** All tasks of the selected home. */
export const timelineIn = (state: State) => answerIn(state, 'timeline')?.data?.entity?.timeline;

/** The data that the group's own screen has loaded. */
export const groupDetailsIn = (state: State, uuid: Uuid): GroupDetails | null | undefined =>
  answerIn(state, ['asset-group', uuid])?.data?.entity;

/** All loaded copies of a group: in the selected home, on the group's own screen, and in the outline. */
export const groupCopiesIn = (state: State, uuid: Uuid) =>
  [groupIn(state, uuid), groupDetailsIn(state, uuid), state.outline?.groupsByUuid[uuid]].filter(
    copy => !!copy,
  );

/**
 * Compares the group names in a new answer (`latest`) with those in the state. If a name differs, the group
 * was renamed on another phone. The returned events then rename the group everywhere in the state.
 */
export const groupRenameEvents = (state: State, latest: readonly { id: Uuid; name: string }[]): AnyEvent[] =>
  latest.flatMap(({ id, name }) => {
    const isRenamed = groupCopiesIn(state, id).some(copy => copy.name !== name);
    return isRenamed ? [['update-group-name', { id, newName: name }]] : [];
  });

/** Returns the homes of the user `me`, from any answer that lists them. */
export const homesOf = <Home>(
  me: { propertyRights?: readonly { property?: Home | null }[] | null } | null | undefined,
): Home[] => (me?.propertyRights ?? []).flatMap(({ property }) => (property ? [property] : []));
