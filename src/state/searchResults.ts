/**
 * The search results. They stay in the answers to the two search requests, so that each feature's `lists.ts`
 * can update them when a file, task, item or provider changes.
 */
import type { AnswerTo, ItemCard } from '@/backend';
import type { Uuid } from '@/lib/ids';
import type { Drafted, State, StorePart } from '@/store';
import { homesOf } from './household';
import { answerIn } from './shared';

declare module './index' {
  interface SessionState {
    additions?: number;
  }
}
declare module '@/store' {
  interface Subs {
    /** Grows with each call of `invalidateSearch`. The search then loads its data again. */
    additions: () => number;
  }
}

export const searchResultsPart = {
  subs: { additions: ({ session }) => session.additions ?? 0 },
} satisfies StorePart;

/**
 * Makes the search load its data again after an item or provider was added: no other answer has all the
 * fields that the search covers.
 */
export function invalidateSearch(db: State): void {
  db.session.additions = (db.session.additions ?? 0) + 1;
}

/** A home with its `contents`, `timeline`, `serviceProviders` and `assetGroups`. Its `id` is the uuid. */
export type SearchResultHome = NonNullable<AnswerTo<'query/all-content-for-property'>['entity']>;

export function singleHomeSearchResultIn(state: State): SearchResultHome[] {
  const home = answerIn(state, 'all-content-for-property')?.data?.entity;
  return home ? [home] : [];
}

/**
 * The homes in the search results. A home occurs twice if the user has searched both this home alone and all
 * homes together. Handlers pass their draft to change the results.
 */
export function searchResultHomesIn(state: State): SearchResultHome[] {
  return [
    ...singleHomeSearchResultIn(state),
    ...homesOf(answerIn(state, 'all-content-for-properties')?.data?.me),
  ];
}

export function searchResultItemIn(state: State, uuid: Uuid): ItemCard | undefined {
  for (const { assetGroups } of searchResultHomesIn(state))
    for (const { assets } of assetGroups ?? []) {
      const item = assets.find(({ id }) => id === uuid);
      if (item) return item;
    }
}

/**
 * All search results for an item, as parts of the draft. There can be thousands of results, so this searches
 * the plain state, which is faster than the draft.
 */
export function searchResultsOfItem({ db, state }: Drafted, uuid: Uuid): Pick<ItemCard, 'id'>[] {
  const drafts = searchResultHomesIn(db);
  return searchResultHomesIn(state).flatMap((home, h) =>
    (home.assetGroups ?? []).flatMap(({ assets }, g) => {
      const index = assets.findIndex(({ id }) => id === uuid);
      return (index >= 0 && drafts[h]?.assetGroups?.[g]?.assets[index]) || [];
    }),
  );
}

/**
 * Removes items from the search results if `isDeleted` is true for them. Removes files and tasks if it
 * is true for their item or group.
 */
export function removeFromSearch(
  { db, state }: Drafted,
  isDeleted: (place: Uuid) => boolean,
  homesIn = searchResultHomesIn,
): void {
  const drafts = homesIn(db);
  const stays = (...places: (Uuid | undefined)[]) => !places.some(place => place && isDeleted(place));
  homesIn(state).forEach(({ assetGroups, contents, timeline }, h) => {
    Object.assign(drafts[h] ?? {}, {
      assetGroups: assetGroups?.map(group => ({
        ...group,
        assets: group.assets.filter(({ id }) => stays(id)),
      })),
      contents: contents?.filter(({ parent }) => stays(parent?.id)),
      timeline: timeline?.filter(({ asset, group }) => stays(asset?.uuid, group?.id)),
    });
  });
}
