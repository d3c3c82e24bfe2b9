import type { StorePart } from '@/store';
import { notificationEvents, updatesSubs } from './events';
import { pushEffects, pushEvents } from './push';

export const updatesPart = {
  events: { ...notificationEvents, ...pushEvents },
  effects: pushEffects,
  subs: updatesSubs,
} satisfies StorePart;
