/** The cards in an item's support sections, and what a tap on each of them opens. */
import { Platform } from 'react-native';
import type { Item, ItemContent } from '@/backend';
import { logClickEvent } from '@/device/analytics';
import { openUrl } from '@/device/outsideApps';
import { documentOpener, pageOpener } from '@/features/files/openers';
import {
  DocumentCard,
  NoteCard,
  PartCard,
  PartnerPartsCard,
  PartsSearchCard,
  VideoCard,
} from '@/features/files/sections/SectionCards';
import { openShopLink, shopLinkOf } from '@/features/files/shopLink';
import { placeOfItem } from '@/features/items/names';
import { navigateToRoute } from '@/routes';
import { dispatch } from '@/store';
import type { PartEntry, PartsPage } from './entries';

interface FileOfItem {
  file: ItemContent;
  item: Item;
}

export function PartEntryCard({ entry, item }: { entry: PartEntry; item: Item }) {
  if ('modelPageLink' in entry) return <PartsPageCard {...entry} />;
  if ('category' in entry) return <PartCard content={entry} onPress={pressOf({ file: entry, item })} />;
  const link = shopLinkOf(entry);
  return (
    <PartCard
      content={{ title: entry.name, thumbnailLink: entry.primaryImage?.link }}
      onPress={link ? () => openShopLink(link) : undefined}
    />
  );
}

function PartsPageCard({ modelPageLink, productCount }: PartsPage) {
  const open = (tracked: string) => () => {
    openUrl(modelPageLink);
    dispatch(['segment', 'track', tracked]);
  };
  return productCount === null ? (
    <PartsSearchCard onPress={open('Rendo Search Tile Pressed')} />
  ) : (
    <PartnerPartsCard count={productCount} onPress={open('Encompass Card Clicked')} />
  );
}

export function ManualCard(props: FileOfItem) {
  const { file } = props;
  if (file.category === 'note') {
    const open = () => {
      logClickEvent('asset-open-note-content-tap');
      openDetails(props, 'notes');
    };
    return <NoteCard content={file} onPress={open} />;
  }
  if (file.category === 'image') return <DocumentCard content={file} onPress={() => openDetails(props)} />;
  // On Android documents open in another app, including those that the user has shared.
  const onPress = Platform.OS === 'android' ? documentOpener(file) : pressOf(props);
  return <DocumentCard content={file} onPress={onPress} />;
}

export const HowToCard = (props: FileOfItem) => <VideoCard content={props.file} onPress={pressOf(props)} />;

/**
 * A file that the user has shared opens on a screen where it can be edited. A file from the product
 * catalogue opens as a web page.
 */
const pressOf = ({ file, item }: FileOfItem) =>
  file.shareStatus ? () => openDetails({ file, item }, 'link') : pageOpener(file, { content: file });

const openDetails = ({ file, item }: FileOfItem, addCategory?: string) =>
  navigateToRoute('files-detail', {
    data: file,
    place: placeOfItem(item),
    addCategory,
    disableEdit: !file.shareStatus,
  });
