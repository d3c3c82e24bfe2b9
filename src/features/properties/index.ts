/*
 * Merges the events and subscriptions for listing homes and for selecting one into a single store
 * part.
 */
import type { StorePart } from '@/store';
import { propertyListEvents, propertyListSubs } from './events';
import { selectionEvents, selectionSubs } from './selection';

export const propertiesPart = {
  events: { ...propertyListEvents, ...selectionEvents },
  subs: { ...propertyListSubs, ...selectionSubs },
} satisfies StorePart;
