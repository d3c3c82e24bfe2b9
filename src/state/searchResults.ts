/**
 * What the search has loaded. It stays in the answers to its two requests, so that each feature's `nullLists.ts` can
 * keep the hits in step with what happens to a file, a task, an item or a provider.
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
    /** Grows with what only a new search finds. */
    additions: () => number;
  }
}

export const searchResultsPart = {
  subs: { additions: ({ session }) => session.additions ?? 0 },
} satisfies StorePart;

/** For a new item or provider: no answer but the search's own holds all that is searched of it. */
export function invalidateSearch(db: State): void {
  db.session.additions = (db.session.additions ?? 0) + 1;
}

/** A home with its `contents`, `timeline`, `serviceProviders` and `assetGroups`. Its `id` is the uuid. */
export type SearchResultHome = NonNullable<AnswerTo<'query/all-content-for-property'>['entity']>;

export function singleHomeSearchResultIn(state: State): SearchResultHome[] {
  const home = answerIn(state, 'all-content-for-property')?.data?.entity;
  return home ? [home] : [];
}

/** One home can stand here twice: searched alone, and with all others. Handlers pass their draft to change them. */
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

/** The hits for an item. There can be thousands: they are looked through in the state, not in the draft. */
export function searchResultsOfItem({ db, state }: Drafted, uuid: Uuid): Pick<ItemCard, 'id'>[] {
  const drafts = searchResultHomesIn(db);
  return searchResultHomesIn(state).flatMap((home, h) =>
    (home.assetGroups ?? []).flatMap(({ assets }, g) => {
      const index = assets.findIndex(({ id }) => id === uuid);
      return (index >= 0 && drafts[h]?.assetGroups?.[g]?.assets[index]) || [];
    }),
  );
}

/** Items or groups are gone: their files and tasks are found no more either. */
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
