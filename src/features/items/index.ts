import type { StorePart } from '@/store';
import { itemEffects, itemEvents } from './events';
import { historyEvents, historySubs } from './history';
import { purchaseEvents } from './purchaseEvents';
import { summaryEvents } from './summaryEvents';

export const itemsPart = {
  events: { ...itemEvents, ...historyEvents, ...summaryEvents, ...purchaseEvents },
  effects: itemEffects,
  subs: historySubs,
} satisfies StorePart;
