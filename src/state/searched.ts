/**
 * What the search has loaded. It stays in the answers to its two requests, so that each feature's `lists.ts` can
 * keep the hits in step with what happens to a file, a task, an item or a provider.
 */
import type { AnswerTo } from '@/backend';
import type { State } from '@/store';
import { answerIn } from './generic';

/** A home with its `contents`, `timeline`, `serviceProviders` and `assetGroups`. Its `id` is the uuid. */
export type SearchedHome = NonNullable<AnswerTo<'query/all-content-for-property'>['entity']>;

/** One home can stand here twice: searched alone, and with all others. Handlers pass their draft to change them. */
export function searchedHomesIn(state: State): SearchedHome[] {
  const one = answerIn(state, 'all-content-for-property')?.data?.entity;
  const rights = answerIn(state, 'all-content-for-properties')?.data?.me?.propertyRights ?? [];
  return [one, ...rights.map(({ property }) => property)].flatMap(home => home ?? []);
}
