/*
 * Requests the content of one list and turns the stored answers into hits. An empty `categories`
 * selects the item query; otherwise each category has its own request and its own answer, stored
 * under a key that contains the category. Two such answers are read, so a list with a third
 * category would need another slot and another refetch here.
 */
import { useEffect, useEffectEvent } from 'react';
import { useIsScreenInFront } from '@/routes';
import { request } from '@/state/requests';
import { useAnswer } from '@/state/shared';
import { isStillLoading } from '@/state/shownSlots';
import { useAutoRefetch } from '@/state/useAutoRefetch';
import { dispatch, useSub } from '@/store';
import { fileHits, itemHits } from './hits';
import type { ItemOrFileList } from './itemOrFileLists';

/** The items or files of this list in the shown home. Loads them each time the screen comes to the front. */
export function useItemOrFileList({ categories }: ItemOrFileList) {
  const id = useSub('shown-property')?.uuid;
  const items = useAnswer('all-assets');
  const first = useAnswer(['all-contents', categories[0] ?? '']);
  const second = useAnswer(['all-contents', categories[1] ?? '']);
  const isOfItems = categories.length === 0;

  // The refetch below is registered for file lists too, so this check keeps them from requesting
  // items.
  function loadItems() {
    if (id && isOfItems) dispatch(request('query/all-assets', { key: 'all-assets', variables: { id } }));
  }
  function loadFiles(category: ItemOrFileList['categories'][number] | undefined) {
    if (!id || !category) return;
    const variables = { id, category, curated: false };
    dispatch(request('query/all-contents', { key: ['all-contents', category], variables }));
  }
  function load() {
    loadItems();
    categories.forEach(loadFiles);
  }
  const isInFront = useIsScreenInFront();
  // `load` is new on each render. As an effect event it stays out of the dependencies, so only a
  // change of home or a return to the front triggers it.
  const loadNow = useEffectEvent(load);
  useEffect(() => {
    if (isInFront && id) loadNow();
  }, [isInFront, id]);
  // Receipts keep `[first]`, photos and videos keep both. An unused second slot would hold
  // `isLoaded` at false.
  const slots = isOfItems ? [items] : [first, second].slice(0, categories.length);
  useAutoRefetch('all-assets', loadItems);
  useAutoRefetch(['all-contents', categories[0] ?? ''], () => loadFiles(categories[0]));
  useAutoRefetch(['all-contents', categories[1] ?? ''], () => loadFiles(categories[1]));

  // Ignore an old answer about another home, which was shown before.
  const ofHome = <T extends { id: string }>(home: T | null | undefined) =>
    home?.id === id ? home : undefined;
  // `id` is checked first in `isLoaded`, because without a home the `undefined` id of a missing
  // answer would equal it.
  return {
    allHits: isOfItems
      ? itemHits(ofHome(items?.data?.entity)?.assetGroups)
      : [first, second].flatMap(files => fileHits(ofHome(files?.data?.entity)?.contents)),
    isLoaded: id !== undefined && slots.every(slot => slot?.data?.entity?.id === id),
    isLoading: slots.some(isStillLoading),
    load,
  };
}
