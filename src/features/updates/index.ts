/*
 * Merges the handlers of notifications and push messages into the one store part for updates.
 */
import type { StorePart } from '@/store';
import { notificationEvents, notificationSubs } from './events';
import { pushEffects, pushEvents } from './push';

export const updatesPart = {
  events: { ...notificationEvents, ...pushEvents },
  effects: pushEffects,
  subs: notificationSubs,
} satisfies StorePart;
