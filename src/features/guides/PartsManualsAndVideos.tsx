/*
 * Shows an item's parts, manuals and videos as three sections with dividers between them. The
 * functions from `./entries` pick what each section lists, and each section brings its own kind of
 * card. The shared `Section` takes the wording, icon and route from the `sections` table by
 * `type`, and decides which card comes last.
 */
import { StyleSheet, View } from 'react-native';
import type { Item } from '@/backend';
import { offers } from '@/config';
import { ContentSection, type ContentSectionProps } from '@/features/files/sections/ContentSection';
import { HelpRequestChatCard, HelpRequestEmailCard } from '@/features/files/sections/HelpRequests';
import { EmptySectionCard } from '@/features/files/sections/SectionCards';
import { webAppProductUrl } from '@/features/items/links';
import { assetAlertStatus } from '@/features/items/status';
import { navigateToRoute } from '@/routes';
import { colors, sectionDividerStyle } from '@/ui';
import { manualsOf, partsOf, videosOf } from './entries';
import { HowToCard, ManualCard, PartEntryCard } from './GuideCards';

export function PartsManualsAndVideos({ item }: { item: Item }) {
  // Whatever `partsOf` returns besides the entries is spread into the parts section first, so the
  // props written out after it win if a name occurs twice.
  const { entries, ...parts } = partsOf(item);
  return (
    <View style={styles.sections}>
      <Section
        {...parts}
        item={item}
        type="parts"
        collection={entries}
        card={entry => <PartEntryCard entry={entry} item={item} />}
      />
      <View style={sectionDividerStyle} />
      <Section
        item={item}
        type="manuals"
        collection={manualsOf(item)}
        card={file => <ManualCard file={file} item={item} />}
      />
      <View style={sectionDividerStyle} />
      <Section
        item={item}
        type="videos"
        collection={videosOf(item)}
        card={file => <HowToCard file={file} item={item} />}
      />
    </View>
  );
}

/**
 * `as const` keeps the exact strings, so that the route names and icons are checked as literals
 * and not as plain `string`. `key` becomes part of the section's key, and `requested` is used only
 * by the email card, since the chat card gets the `type` itself.
 */
const sections = {
  parts: {
    key: 'parts-and-accessories',
    header: 'Parts & Accessories',
    addRoute: 'add-user-content-link',
    emptyIcon: 'card-part-no-content',
    requested: 'item-parts',
  },
  manuals: {
    key: 'manuals-and-guides',
    header: 'Manuals & Guides',
    addRoute: 'add-user-content',
    emptyIcon: 'card-manual-no-content',
    requested: 'documents',
  },
  videos: {
    key: 'how-to-videos',
    header: 'How-To Videos',
    addRoute: 'add-user-content-link',
    emptyIcon: 'card-video-no-content',
    requested: 'videos',
  },
} as const;

interface SectionProps<T>
  extends Pick<ContentSectionProps<T>, 'collection' | 'card' | 'count' | 'opensByDefault'> {
  item: Item;
  type: keyof typeof sections;
}

/**
 * `opensByDefault` stands before the spread props, so a caller can replace the default, which
 * opens a section only if it has entries. The props after the spread can't be replaced. The
 * section key joins the item's id and the table's key, as in `<id>/how-to-videos`, which keeps the
 * sections of different items apart.
 */
function Section<T extends object>({ item, type, ...props }: SectionProps<T>) {
  const { key, header, addRoute, emptyIcon, requested } = sections[type];
  const status = assetAlertStatus(item);
  // An empty section shows "No manuals found." or the like only if the item also has an alert
  // status. An empty section without a status ends in a help request card, just as a filled one
  // does: chat if `offers.supportChat` is set, otherwise email.
  const isEmpty = props.collection.length === 0;
  return (
    <ContentSection
      opensByDefault={!isEmpty}
      {...props}
      sectionKey={`${item.id}/${key}`}
      header={header}
      status={status}
      onAdd={() => navigateToRoute(addRoute, { item: item.uuid, type })}
      lastCard={
        status && isEmpty ? (
          <EmptySectionCard icon={emptyIcon} label={`No ${type} found.`} />
        ) : offers.supportChat ? (
          <HelpRequestChatCard requested={type} item={item} link={webAppProductUrl(item)} />
        ) : (
          <HelpRequestEmailCard requested={requested} item={item} />
        )
      }
    />
  );
}

const styles = StyleSheet.create({ sections: { backgroundColor: colors.ground } });
