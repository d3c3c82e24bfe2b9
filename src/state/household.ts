/**
 * What is loaded of the household: the user, the selected home's groups, and the outline of all homes. These
 * read the state, and find the same place in a handler's draft.
 */
import type { AnswerTo, Group, GroupDetails, Me } from '@/backend';
import type { Uuid } from '@/lib/ids';
import type { AnyEvent, State } from '@/store';
import { answerIn } from './shared';

type OutlineAnswer = AnswerTo<'query/change-parent-screen-query'>;
type HomeAnswer = NonNullable<
  NonNullable<NonNullable<OutlineAnswer['me']>['propertyRights']>[number]['property']
>;
/** A group with its items, of any of the user's homes. */
export type OutlinedGroup = NonNullable<HomeAnswer['assetGroups']>[number];
/** A home with the uuids of its groups. */
export type OutlinedHome = Omit<HomeAnswer, 'assetGroups'> & { assetGroups: Uuid[] };

declare module '@/store' {
  interface State {
    /** Where an item can move to, over all homes of the user. Kept when it cannot be loaded again. */
    outline?: { properties: OutlinedHome[]; groupsByUuid: Partial<Record<Uuid, OutlinedGroup>> };
  }
}

/** A loaded group as the outline holds it. Its items know only the catalogue's models, not numbers that were typed. */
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

/** The signed-in user's own record; undefined until the initial data are there. Handlers pass their draft to change it. */
export const meIn = (state: State): Me | null | undefined => answerIn(state, 'initial-data')?.data?.me;

/** The groups of the selected home in display order. */
export const groupsIn = (state: State): Group[] =>
  answerIn(state, 'asset-groups')?.data?.property?.assetGroups ?? [];

export const groupIn = (state: State, uuid: Uuid | null | undefined): Group | undefined =>
  groupsIn(state).find(group => group.id === uuid);

/** All tasks of the selected home. */
export const timelineIn = (state: State) => answerIn(state, 'timeline')?.data?.entity?.timeline;

/** A group as its own screen loaded it. */
export const groupDetailsIn = (state: State, uuid: Uuid): GroupDetails | null | undefined =>
  answerIn(state, ['asset-group', uuid])?.data?.entity;

/** An answer tells these groups. Where a copy has another name, somebody else has changed it, and all copies follow. */
export const groupRenameEvents = (state: State, latest: readonly { id: Uuid; name: string }[]): AnyEvent[] =>
  latest.flatMap(({ id, name }) => {
    const copies = [groupIn(state, id), groupDetailsIn(state, id), state.outline?.groupsByUuid[id]];
    const isRenamed = copies.some(copy => copy && copy.name !== name);
    return isRenamed ? [['update-group-name', { id, newName: name }]] : [];
  });

/** The user's homes, in any answer that lists them. */
export const homesOf = <Home>(
  me: { propertyRights?: readonly { property?: Home | null }[] | null } | null | undefined,
): Home[] => (me?.propertyRights ?? []).flatMap(({ property }) => (property ? [property] : []));
