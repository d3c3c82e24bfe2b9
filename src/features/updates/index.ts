import type { StorePart } from '@/store';
import { updatesEvents, updatesSubs } from './events';
import { pushEffects, pushEvents } from './push';

export const updatesPart = {
  events: { ...updatesEvents, ...pushEvents },
  effects: pushEffects,
  subs: updatesSubs,
} satisfies StorePart;
