/** The answers that hold groups. They read the state, and find the same place in a handler's draft. */
import type { AnswerTo, Group, GroupedItem, ItemCard, OpenGroup } from '@/backend';
import type { Id, Uuid } from '@/lib/ids';
import { answerIn } from '@/state/generic';
import type { State } from '@/store';

declare module '@/state' {
  interface QueryAnswers {
    'group-assets': AnswerTo<'query/group-assets'>;
    /** A kind of item that the app suggests, by the tag's uuid. */
    tag: AnswerTo<'query/tag'>;
  }
}

/** The groups of the selected home in display order. */
export const groupsIn = (state: State): Group[] =>
  answerIn(state, 'asset-groups')?.data?.property?.assetGroups ?? [];

export const groupIn = (state: State, uuid: Uuid | null | undefined): Group | undefined =>
  groupsIn(state).find(group => group.id === uuid);

/** A group as its own screen loaded it. */
export const openGroupIn = (state: State, uuid: Uuid): OpenGroup | null | undefined =>
  answerIn(state, ['asset-group', uuid])?.data?.entity;

/** An item among the groups of the home, where it is known by its id. */
export const assetInGroupsCache = (state: State, group: Uuid, asset: Id): GroupedItem | undefined =>
  groupIn(state, group)?.assets.find(({ id }) => id === asset);

/** An item in the answer of its group, where it is known by its uuid. */
export const assetInGroupQuery = (state: State, group: Uuid, asset: Uuid): ItemCard | undefined =>
  openGroupIn(state, group)?.assets?.find(({ id }) => id === asset);
