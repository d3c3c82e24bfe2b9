/*
 * Builds the title and message for sharing an item and passes them on with the link of its image.
 * Details that the item lacks leave no line in the message.
 */
import type { Item } from '@/backend';
import { byEdition } from '@/config';
import { appInvitation, shareLinkOrFile } from '@/device/sharing';
import { webAppProductUrl } from '@/features/items/links';
import { assetDisplayName } from '@/features/items/names';
import { monthNames } from '@/lib/dates';

type SharedItem = Pick<
  Item,
  | 'nickname'
  | 'createdAt'
  | 'manufacturerName'
  | 'tagName'
  | 'modelNumber'
  | 'serialNumber'
  | 'manufactureMonth'
  | 'manufactureYear'
  | 'primaryImage'
>;

export function sharedText(item: SharedItem): { title: string; message: string } {
  const { manufactureMonth: month, manufactureYear: year } = item;
  const link = webAppProductUrl(item);
  // Blank names are dropped before joining. If both are missing, the title falls back to
  // `assetDisplayName`.
  const product = [item.manufacturerName, item.tagName].filter(name => name?.trim()).join(' ');
  const title = `Details for ${product || assetDisplayName(item)}`;
  // Missing details leave falsy entries, which are removed before the join. Months count from 1,
  // so month 3 reads `monthNames[2]`.
  const lines = [
    title,
    item.modelNumber && `Model: ${item.modelNumber}`,
    item.serialNumber && `Serial: ${item.serialNumber}`,
    month && year && `Manufactured: ${monthNames[month - 1]} ${year}`,
    byEdition({ abodely: link && `Full details: \n${link}`, rendo: undefined }),
    appInvitation,
  ];
  return { title, message: lines.filter(Boolean).join('\n') };
}

export const shareItem = (item: SharedItem, onReady: () => void): Promise<void> =>
  shareLinkOrFile({ ...sharedText(item), url: item.primaryImage?.imageLink ?? '', onReady });
