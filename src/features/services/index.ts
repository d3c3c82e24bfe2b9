/** Events and effects through which the app talks to outside services. */
import type { StorePart } from '@/store';
import { deepLinkEffects, deepLinkEvents } from './deepLinks';
import { outsideEffects, outsideEvents, outsideSubs } from './outside';

export const servicesPart = {
  events: { ...outsideEvents, ...deepLinkEvents },
  effects: { ...outsideEffects, ...deepLinkEffects },
  subs: outsideSubs,
} satisfies StorePart;
