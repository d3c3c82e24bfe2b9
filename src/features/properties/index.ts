import type { StorePart } from '@/store';
import { propertyListEvents, propertyListSubs } from './list';
import { selectionEvents } from './selection';

export const propertiesPart = {
  events: { ...propertyListEvents, ...selectionEvents },
  subs: propertyListSubs,
} satisfies StorePart;
