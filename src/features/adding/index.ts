import type { StorePart } from '@/store';
import { batchUploadEffects, batchUploadEvents, batchUploadSubs } from './batchUpload';

export const addingPart: StorePart = {
  events: batchUploadEvents,
  effects: batchUploadEffects,
  subs: batchUploadSubs,
};
