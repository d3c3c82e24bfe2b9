/*
 * Renders the card components with fixed sample data, one story function under each title in
 * `cardStories`. The sample groups, files and items are built once when the module loads and are
 * shared by the stories, which pass them whole or sliced to a grid. Card callbacks such as
 * `onDelete` get handlers made by `tell`, so a tap leaves the sample arrays as they are. Task due
 * dates are the exception to the fixed data: they are worked out anew from the clock whenever that
 * story renders.
 */
import { View } from 'react-native';
import { ContentCard, type ContentOfCard, DeletableContentCard } from '@/features/files/cards/ContentCard';
import {
  AssetGroupCard,
  AssetGroupCardStatusLabel,
  DeletableAssetGroupCard,
} from '@/features/groups/cards/AssetGroupCard';
import { AddItemTile } from '@/features/items/cards/AddItemTile';
import { AssetCard, type ItemOfCard } from '@/features/items/cards/AssetCard';
import { SuggestedItemsSection } from '@/features/items/cards/SuggestedItemsSection';
import { ServiceProviderCard } from '@/features/providers/cards/ServiceProviderCard';
import { TaskCard, TaskTileCard } from '@/features/tasks/cards/TaskCard';
import {
  AddCard,
  CardGrid,
  CardGridLoader,
  CardList,
  CountBadge,
  colors,
  FloatingAddButton,
  HorizontalStack,
  NotLoaded,
  SuggestedItemIcon,
  Text,
} from '@/ui';
import { svgIconText } from '@/ui/pictures';
import type { Story } from './registry';
import { samplePhoto } from './samplePhoto';
import { tell } from './taps';

/**
 * The padding of 15 is repeated as `horizontalPadding` on each CardGrid and on the CardGridLoader.
 * Change them together, or the grids are told a different inset from the one that the page
 * applies.
 */
const page = { paddingHorizontal: 15, backgroundColor: colors.ground };
/**
 * An SVG as a data URI, so the samples need no network. The text must be percent-encoded, because
 * a raw `#` in the SVG would start a URL fragment and cut the picture off. If there is no icon
 * text, the URI keeps its prefix and carries no picture.
 */
const photo = `data:image/svg+xml,${encodeURIComponent(svgIconText('electrolux-banner') ?? '')}`;
/**
 * Milliseconds in 24 hours: 24 × 60 × 60 × 1000 = 86,400,000.
 */
const day = 86_400_000;
/**
 * Counts from the present moment in steps of 24 hours, and negative numbers lie in the past:
 * `inDays(-1)` is this time yesterday and `inDays(0)` is now. The result is in UTC, so near
 * midnight its date part can differ from the local date.
 */
const inDays = (days: number) => new Date(Date.now() + days * day).toISOString();

/**
 * One object serves as the count in several groups, so it must not be changed in place.
 */
const some = { count: 2 };
/**
 * The short form is expanded by the `map` at the end. `Array(items)` has a length but no elements,
 * so `assets.length` is right (12 for the kitchen) while `forEach` or `map` over it would visit
 * nothing. The statuses are spread after the four null defaults, so that given ones win: Laundry
 * ends with `warranty: { neutral: { count: 2 } }` and null for the other three. The item numbers
 * include 0 and the three-digit 120.
 */
const groups = [
  {
    id: '1',
    name: 'Kitchen',
    items: 12,
    statuses: { recall: { recalled: some }, transcription: { pending: some }, task: { soon_due: some } },
  },
  { id: '2', name: 'Living Room', items: 7, statuses: {} },
  { id: '3', name: 'Laundry', items: 120, statuses: { warranty: { neutral: some } } },
  { id: '4', name: 'Garage', items: 0, statuses: {} },
  { id: '5', name: 'Grandmother’s heirlooms', items: 3, statuses: { transcription: { rejected: some } } },
].map(({ items, statuses, ...group }) => ({
  ...group,
  assets: Array(items),
  assetStatusSummary: { recall: null, transcription: null, task: null, warranty: null, ...statuses },
}));

/**
 * Covers content with and without a picture or a title. Videos appear both with a thumbnail and
 * without one, and the two receipts differ in `mediaType`, one being a PDF and the other an image.
 */
const files: ContentOfCard[] = [
  { category: 'image', thumbnailLink: photo, title: 'The row of appliances' },
  { category: 'nameplate', imageLink: photo },
  { category: 'video', thumbnailLink: photo },
  { category: 'note', title: 'Where the valve is' },
  {
    category: 'receipt',
    mediaType: 'application/pdf',
    link: 'x',
    title: 'Invoice 2024-118 of the store',
  },
  { category: 'receipt', mediaType: 'image/png', link: photo, title: 'Receipt' },
  { category: 'document', title: 'Manual' },
  { category: 'video', title: 'Descaling' },
];

/**
 * The samples vary which names are present: a nickname, a tag name, or either of them with a
 * manufacturer. Keep the fridge first, because the story of a card being deleted takes
 * `items.slice(0, 1)` and so shows the item that has a photo, a warranty and a recall.
 */
const items: ItemOfCard[] = [
  {
    nickname: 'Kitchen Fridge',
    manufacturerName: 'Brightwater',
    primaryImage: { image: { link: samplePhoto } },
    warrantyState: { state: 'neutral' },
    recalls: [{ status: 'notified' }],
  },
  { tagName: 'Dishwasher', alertStatus: 'processing', transcriptionStatus: 'pending' },
  { nickname: 'Grandmother’s toaster', alertStatus: 'errored', transcriptionStatus: 'rejected' },
  { tagName: 'Stove', manufacturerName: 'Northwind Household Appliances' },
  { nickname: 'Washing Machine', manufacturerName: 'Wrenmoor' },
];

/**
 * Each value is a function, so nothing is rendered until a story is called. In the task story,
 * `imageLink` is split off and passed as `image`, and the null defaults stand before the spread so
 * that a task's own values replace them: the fence task has no `due` and gets null, but keeps its
 * yearly `repeat`.
 */
export const cardStories: Record<string, Story> = {
  'Group cards': () => (
    <View style={page}>
      <CardGrid
        collection={groups}
        accessibilityLabel="groups"
        horizontalPadding={15}
        card={(group, { index, style }) => (
          <AssetGroupCard
            group={group}
            entersAt={index}
            infoLabel={<AssetGroupCardStatusLabel group={group as never} />}
            style={style}
          />
        )}
        lastCard={<AddCard label="Add" size="large" />}
      />
      <CardGrid
        collection={groups.slice(0, 3)}
        horizontalPadding={15}
        card={(group, { style }) => (
          <DeletableAssetGroupCard group={group} onDelete={tell('delete')} style={style} />
        )}
      />
      <View style={{ height: 100 }}>
        <FloatingAddButton onPress={tell('add')} />
      </View>
    </View>
  ),
  'Item cards': () => (
    <View style={page}>
      <CardGrid
        collection={items}
        horizontalPadding={15}
        card={(item, { style }) => <AssetCard item={item} style={style} />}
        lastCard={({ width }) => (
          <AddItemTile width={width} fileName="lawn-mower.svg" onPress={tell('add')} />
        )}
      />
      <CardGrid
        collection={items.slice(0, 1)}
        horizontalPadding={15}
        card={(item, { style }) => <AssetCard item={item} isBeingDeleted style={style} />}
      />
      <CardGrid
        collection={[{ firstName: 'Ada', lastName: 'Brook' }, { companyName: 'Brook & Daughters Plumbing' }]}
        horizontalPadding={15}
        card={(provider, { style }) => <ServiceProviderCard provider={provider} style={style} />}
      />
      <NotLoaded what="group" onRetry={tell('try again')} />
    </View>
  ),
  'File cards': () => (
    <View style={page}>
      <CardGrid
        horizontalPadding={15}
        collection={files}
        card={(content, { style }) => <ContentCard content={content} style={style} />}
        lastCard={<AddCard label="Add" size="small" />}
      />
      <HorizontalStack gap={8}>
        <DeletableContentCard
          content={{ category: 'note', title: 'To be deleted' }}
          onDelete={tell('delete')}
        />
        <TaskTileCard task={{ title: 'Clean the filter' }} />
      </HorizontalStack>
    </View>
  ),
  'Task cards': () => (
    <View style={page}>
      <CardList
        collection={[
          {
            id: 1,
            title: 'Clean the filter',
            due: inDays(-1),
            repeat: { value: 3, unit: 'months' } as const,
          },
          { id: 2, title: 'Clean the gutters', due: inDays(-9), completed: inDays(-8) },
          { id: 3, title: 'Bleed the radiators before the first cold night of the year', due: inDays(2) },
          { id: 4, title: 'Paint the fence', repeat: { value: 1, unit: 'years' } as const },
          { id: 5, title: 'Descale', due: inDays(0), imageLink: photo },
        ]}
        card={({ imageLink, ...task }) => (
          <TaskCard task={{ due: null, completed: null, repeat: null, ...task }} image={imageLink} />
        )}
        lastCard={<AddCard label="Add Task" size="row" />}
      />
    </View>
  ),
  'Card pieces': () => (
    <View style={page}>
      <HorizontalStack style={{ paddingVertical: 15, alignItems: 'center' }}>
        <CountBadge count={0} />
        <CountBadge count={1} />
        <CountBadge count={99} />
        <CountBadge count={100} />
        <SuggestedItemIcon fileName="lawn-mower.svg" width={60} height={60} />
        <SuggestedItemIcon fileName="unknown.svg" link={photo} width={60} height={60} />
        <SuggestedItemIcon fileName="lost.svg" link="/nowhere.svg" width={60} height={60} />
      </HorizontalStack>
      <Text>While cards load:</Text>
      <SuggestedItemsSection heading="ADD NEW PRODUCTS" isOpen onToggle={tell('toggle')} />
      <CardGridLoader cardHeight={138} horizontalPadding={15} />
    </View>
  ),
};
