/**
 * The search results. The state keeps them as the answers to the two search queries: one for a single home,
 * one for all homes. When a file, task, item or provider changes, the `lists.ts` of its feature updates them.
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
 * Call this after an item or provider was added. The search must then load its data again, because no other
 * answer has all the fields that the search covers.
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
 * Finds all copies of an item in the search results. Returns parts of the draft, which a handler may change.
 * There can be thousands of results, so this searches the plain state, which is faster than the draft.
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
 * Removes deleted items from the search results. Also removes the files and tasks of deleted items and
 * groups.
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
