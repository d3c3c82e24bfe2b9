/*
 * Works out the words that stand for an item in the interface. The display name also labels the
 * item as a place, while the kind is worded for running text.
 */
import { formatLocalDate, parseUtcDate } from '@/lib/dates';
import type { Uuid } from '@/lib/ids';
import type { Place } from '@/state/places';

interface NamedItem {
  nickname?: string | null;
  tagName?: string | null;
  manufacturerName?: string | null;
  modelNumber?: string | null;
  createdAt?: string | null;
}

export function assetDisplayName(item: NamedItem | null | undefined): string {
  const names = [item?.nickname, item?.tagName, item?.manufacturerName, item?.modelNumber];
  const created = parseUtcDate(item?.createdAt);
  // A blank name is skipped: nickname "  " with tagName "Sofa" gives "Sofa". With no name left the
  // local creation date serves, and without that an empty string.
  return names.find(name => name?.trim()) || (created ? formatLocalDate(created) : '');
}

export const placeOfItem = (item: NamedItem & { uuid: Uuid }): Place => ({
  kind: 'item',
  uuid: item.uuid,
  name: assetDisplayName(item),
});

/** The kind of item, for use within a sentence: "This dishwasher may be recalled." */
export const itemKindInSentence = (item: {
  tagName?: string | null;
  tag?: { id?: string; name?: string | null } | null;
}) => item.tagName || item.tag?.name?.toLowerCase() || 'item';
