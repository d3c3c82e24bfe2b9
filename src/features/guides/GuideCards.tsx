/** The cards of the support sections, with where each leads. */
import { Platform } from 'react-native';
import type { Item, ItemContent } from '@/backend';
import { logClickEvent } from '@/device/analytics';
import { openUrl } from '@/device/outsideApps';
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
import { isWebAddress } from '@/lib/uri';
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
  // Android's web view shows no PDF.
  const outside = Platform.OS === 'android' && pageOf(file);
  return <DocumentCard content={file} onPress={outside ? () => openUrl(outside) : pressOf(props)} />;
}

export const HowToCard = (props: FileOfItem) => <VideoCard content={props.file} onPress={pressOf(props)} />;

const pageOf = ({ link }: ItemContent) => (link && isWebAddress(link) ? link : undefined);

/** What the user shared opens where it can be edited. The catalogue's is a page, where it has one. */
function pressOf({ file, item }: FileOfItem): (() => void) | undefined {
  if (file.shareStatus) return () => openDetails({ file, item }, 'link');
  const uri = pageOf(file);
  if (!uri) return undefined;
  return () => navigateToRoute('asset-webview', { screenTitle: file.title ?? undefined, content: file, uri });
}

const openDetails = ({ file, item }: FileOfItem, addCategory?: string) =>
  navigateToRoute('files-detail', {
    data: file,
    place: placeOfItem(item),
    addCategory,
    disableEdit: !file.shareStatus,
  });
