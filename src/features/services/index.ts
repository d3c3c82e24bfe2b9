/** Events and effects through which the app talks to outside services. */
import type { StorePart } from '@/store';
import { deepLinkEffects, deepLinkEvents, deepLinkSubs } from './deepLinks';
import { feedbackEvents } from './feedback';
import { helpRequestEvents } from './helpRequests';
import { outsideEffects, outsideEvents, outsideSubs } from './outside';

export const servicesPart: StorePart = {
  events: { ...outsideEvents, ...feedbackEvents, ...helpRequestEvents, ...deepLinkEvents },
  effects: { ...outsideEffects, ...deepLinkEffects },
  subs: { ...outsideSubs, ...deepLinkSubs },
};
