/*
 * Bundles the events, effects and subscriptions of the batch upload into one store part.
 */
import type { StorePart } from '@/store';
import { batchUploadEffects, batchUploadEvents, batchUploadSubs } from './batchUpload';

export const addingPart = {
  events: batchUploadEvents,
  effects: batchUploadEffects,
  subs: batchUploadSubs,
} satisfies StorePart;
