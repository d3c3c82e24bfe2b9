import type { StorePart } from '@/store';
import { updatesEffects, updatesEvents, updatesSubs } from './events';
import { pushEffects, pushEvents } from './push';

export const updatesPart = {
  events: { ...updatesEvents, ...pushEvents },
  effects: { ...updatesEffects, ...pushEffects },
  subs: updatesSubs,
} satisfies StorePart;
