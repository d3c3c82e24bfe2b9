/**
 * The entries of an item's sections for parts, manuals and videos: first those from the product catalogue,
 * then the files that the user has shared.
 */
import type { Item, ItemContent, Model } from '@/backend';
import { catalogueFiles } from '@/features/files/catalogue';
import { filesSharedWithProductOwners, unsharedFiles } from '@/features/files/rules';

export type Product = NonNullable<Model['products']>[number];
/**
 * The model's page on the website of a partner that sells parts. If `productCount` is null, the page is only
 * a search page.
 */
export interface PartsPage {
  modelPageLink: string;
  productCount: number | null;
}
export type PartEntry = Product | ItemContent | PartsPage;

export function partsOf(item: Item) {
  const partner = item.model?.encompassData;
  const { modelPageLink, productCount = null } = partner ?? {};
  const listed = [...(item.model?.products ?? []), ...unsharedFiles(item.model?.contents, 'product')];
  const added = filesSharedWithProductOwners(item.contents, 'product');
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
  ...unsharedFiles(catalogueFiles(item), 'document', 'note'),
  ...filesSharedWithProductOwners(item.contents, 'document', 'note', 'image'),
];

export const videosOf = (item: Item): ItemContent[] => [
  ...unsharedFiles(catalogueFiles(item), 'video'),
  ...filesSharedWithProductOwners(item.contents, 'video'),
];
