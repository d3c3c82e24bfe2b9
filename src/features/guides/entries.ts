/** What stands in an item's three support sections: the catalogue's files first, then those the user shared. */
import type { Item, ItemContent, Model } from '@/backend';
import { catalogueFiles } from '@/features/files/catalogue';
import { filterContentItems, ownContentOfCategory } from '@/features/files/rules';

export type Product = NonNullable<Model['products']>[number];
/** The model's page at the parts partner; without a count it is only a search. */
export interface PartsPage {
  modelPageLink: string;
  productCount: number | null;
}
export type PartEntry = Product | ItemContent | PartsPage;

const ofCatalogue = (item: Item, categories: readonly string[]) =>
  categories.flatMap(category => ownContentOfCategory(category, catalogueFiles(item)));
const shared = (item: Item, categories: readonly string[]) =>
  categories.flatMap(category => filterContentItems(category, item.contents, { shared: true }));

export function partsOf(item: Item) {
  const partner = item.model?.encompassData;
  const { modelPageLink, productCount = null } = partner ?? {};
  const listed = [...(item.model?.products ?? []), ...ownContentOfCategory('product', item.model?.contents)];
  const added = shared(item, ['product']);
  const entries: PartEntry[] = [
    ...listed,
    ...(modelPageLink ? [{ modelPageLink, productCount }] : []),
    ...added,
  ];
  return {
    entries,
    count: productCount ?? listed.length + added.length,
    opensByDefault: entries.length > 0 || (partner != null && productCount === null),
  };
}

export const manualsOf = (item: Item): ItemContent[] => [
  ...ofCatalogue(item, ['document', 'note']),
  ...shared(item, ['document', 'note', 'image']),
];

export const videosOf = (item: Item): ItemContent[] => [
  ...ofCatalogue(item, ['video']),
  ...shared(item, ['video']),
];
