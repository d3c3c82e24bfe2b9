/*
 * Maps preview names to functions that render a screen with the sample household. Most entries
 * hand a route and its parameters to ScreenPreview. The others render a component directly, such
 * as the groups editor, which gets a prop and is wrapped in WithSamples.
 */
import { GroupsEditScreen } from '@/features/groups/edit/GroupsEditScreen';
import { placeOfItem } from '@/features/items/names';
import type { Destination } from '@/routes';
import { ItemBanners, ItemEdit } from './itemPieces';
import { ScreenPreview, WithSamples } from './Preview';
import type { Story } from './registry';
import { sampleItem } from './samples';

/**
 * Takes the route now, but creates the element when the story is called. Typing the rest parameter
 * as Destination has the compiler check the route name together with its parameters.
 */
const screen =
  (...route: Destination): Story =>
  () => <ScreenPreview route={route} />;

const item = sampleItem.uuid;
const adding = (addCategory: string) => screen('files-edit', { addCategory, place: placeOfItem(sampleItem) });

export const screenStories: Record<string, Story> = {
  Home: screen('home'),
  'Groups without movable cards': () => (
    <WithSamples>
      <GroupsEditScreen areCardsMovable={false} />
    </WithSamples>
  ),
  Item: screen('asset', { id: item }),
  'Item edit': () => <ItemEdit />,
  'Item banners': () => <ItemBanners />,
  'Get help': screen('asset-help-center', { item }),
  'Add a document': adding('documents'),
  'Add a photo': adding('photos'),
  'Add a note': adding('notes'),
  'Add a receipt': adding('receipts'),
  'Add to an item: menu': screen('add-user-content', { item }),
  'Add to an item: note': screen('add-user-content-note', { item }),
  'Add to an item: link': screen('add-user-content-link', { item, type: 'parts' }),
  'Add to an item: file': screen('add-user-content-file', { item }),
  'Service providers': screen('service-providers'),
  'Professional profile': screen('pro-portal-form'),
};
