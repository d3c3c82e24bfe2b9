/*
 * Merges the events of three modules into one store part; for equal names, the later spread wins.
 */
import type { StorePart } from '@/store';
import { itemEffects, itemEvents } from './events';
import { historyEvents, historySubs } from './history';
import { summaryEvents } from './summaryEvents';

export const itemsPart = {
  events: { ...itemEvents, ...historyEvents, ...summaryEvents },
  effects: itemEffects,
  subs: historySubs,
} satisfies StorePart;
