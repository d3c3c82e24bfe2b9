import type { AnswerTo, GroupContent, GroupDetails, SuggestedItem } from '@/backend';
import { type SectionKey, type SectionRow, sectionRows } from '@/features/files/sectionRows';
import type { ItemOfCard } from '@/features/items/cards/AssetCard';
import type { Uuid } from '@/lib/ids';
import { gridRowsWithAddCard } from '@/ui/gridRowsWithAddCard';

/** An item as its group lists it. Here `id` is the item's uuid. */
export type ItemOfGroup = ItemOfCard & { id: Uuid };

interface GroupItems {
  assets?: readonly ItemOfGroup[] | null;
  suggestedAssets?: readonly SuggestedItem[] | null;
}

/** An item of the group, or an item that the app suggests for it. */
type GroupEntry = { id: string } & ({ item: ItemOfGroup } | { suggestion: SuggestedItem });

/** The rows of the list on a group's screen. A grid of cards takes several of these rows. */
export type GroupScreenRow =
  | SectionRow<GroupContent>
  | ({ key: string } & (
      | { type: 'edit'; isReady: boolean }
      | { type: 'loading' | 'not-loaded' }
      | { type: 'entries'; entries: readonly GroupEntry[]; from: number; isLast: boolean }
    ));

interface ShownGroup {
  /** Undefined until the group is loaded. Null if the backend has no such group. */
  group?: GroupDetails | null;
  /** Shown until the group is loaded. */
  itemsFromHome?: GroupItems;
  isLoading: boolean;
  offersTasks: boolean;
  isOpen: (section: SectionKey, count: number) => boolean;
}

export function groupScreenRows(shown: ShownGroup, perRow: number): GroupScreenRow[] {
  const { group, itemsFromHome, isLoading, offersTasks, isOpen } = shown;
  const rows: GroupScreenRow[] = [{ key: 'edit', type: 'edit', isReady: !isLoading }];
  const knownItems = group === undefined ? itemsFromHome : group;
  if (!knownItems) {
    const type = isLoading ? 'loading' : 'not-loaded';
    return [...rows, { key: type, type }];
  }
  const entries: GroupEntry[] = [
    ...(knownItems.assets ?? []).map(item => ({ id: item.id, item })),
    ...(knownItems.suggestedAssets ?? []).map(suggestion => ({ id: suggestion.uuid, suggestion })),
  ];
  for (const { items, ...row } of gridRowsWithAddCard(entries, perRow))
    rows.push({ ...row, key: `things-${row.from}`, type: 'entries', entries: items });
  if (!group) return isLoading ? rows : [...rows, { key: 'not-loaded', type: 'not-loaded' }];

  const tasks = offersTasks ? (group.tasks ?? []) : undefined;
  return [...rows, ...sectionRows({ owner: group.name ?? '', tasks, files: group.contents, isOpen }, perRow)];
}

/**
 * The group's items and suggested items, as loaded for the home screen. The group's screen shows them until
 * the group itself is loaded.
 */
export function groupItemsFromHome(
  home: AnswerTo<'query/asset-groups'>['property'] | undefined,
  id: Uuid,
): GroupItems | undefined {
  const group = home?.assetGroups?.find(other => other.id === id);
  return (
    group && {
      // Leaves out the recalls, since the home screen's data does not say whether the user has already dealt
      // with them.
      assets: group.assets.map(({ recalls, ...item }) => ({
        ...item,
        id: item.uuid,
        modelNumber: item.model?.number,
      })),
      suggestedAssets: home?.suggestedAssets?.filter(({ parent }) => parent?.uuid === id),
    }
  );
}
