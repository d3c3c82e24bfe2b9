/** Whose answers the open screens show. For these the app asks by itself, once however many screens show one. */
import { RequestFailure } from '@/backend';
import { store } from '@/store';
import type { QuerySlot } from './index';

const screenCounts = new Map<string, number>();

export const isSlotShown = (slot: string): boolean => screenCounts.has(slot);

/** Counts a screen that shows this slot, until the returned function is called. */
export function markSlotShown(slot: string): () => void {
  screenCounts.set(slot, (screenCounts.get(slot) ?? 0) + 1);
  return () => {
    const left = (screenCounts.get(slot) ?? 0) - 1;
    if (left > 0) screenCounts.set(slot, left);
    else screenCounts.delete(slot);
  };
}

const backgroundRefetches = new Set<string>();

/** Whether the question that goes out now is one that nobody tapped for. */
export const isBackgroundRefetch = (slot: string): boolean => backgroundRefetches.has(slot);

/** Several screens notice at the same time that their answer is old: the first one asks. */
export function refetchInBackground(slot: string, refetch: () => void): void {
  if (backgroundRefetches.has(slot)) return;
  backgroundRefetches.add(slot);
  refetch();
  store.settled().then(() => backgroundRefetches.delete(slot));
}

/** No answer came to the last question, and none is on its way. */
export const hasFailedWithoutAnswer = (slot: QuerySlot | undefined): boolean =>
  slot?.loading === false && slot.error instanceof RequestFailure && slot.error.isNoAnswer;

/** Whether a screen without its data lets the user wait, rather than saying that it could not be loaded. */
export const isStillLoading = (slot: QuerySlot | undefined): boolean =>
  slot?.loading !== false && !slot?.isStalled;
