/**
 * Counts how many open screens show each slot (the place in the state that keeps the answer to a query).
 * `useAutoRefetch` reloads these slots, and only once if several screens show the same slot.
 */
import { RequestFailure } from '@/backend';
import { store } from '@/store';
import type { QuerySlot } from './index';

const screenCounts = new Map<string, number>();

export const isSlotShown = (slot: string): boolean => screenCounts.has(slot);

/** Call this when a screen opens that shows the slot. Call the returned function when that screen closes. */
export function markSlotShown(slot: string): () => void {
  screenCounts.set(slot, (screenCounts.get(slot) ?? 0) + 1);
  return () => {
    const left = (screenCounts.get(slot) ?? 0) - 1;
    if (left > 0) screenCounts.set(slot, left);
    else screenCounts.delete(slot);
  };
}

const backgroundRefetches = new Set<string>();

/** Whether the query being sent was started by the app itself, not by a tap. */
export const isBackgroundRefetch = (slot: string): boolean => backgroundRefetches.has(slot);

/** Calls `refetch`, unless another screen has just done so for the same slot. */
export function refetchInBackground(slot: string, refetch: () => void): void {
  if (backgroundRefetches.has(slot)) return;
  backgroundRefetches.add(slot);
  refetch();
  store.settled().then(() => backgroundRefetches.delete(slot));
}

/** Whether the last query of the slot got no answer, and no new query is running. */
export const hasFailedWithoutAnswer = (slot: QuerySlot | undefined): boolean =>
  slot?.loading === false && slot.error instanceof RequestFailure && slot.error.isNoAnswer;

/** Whether a screen without data shows a spinner. If false, it shows that the data could not be loaded. */
export const isStillLoading = (slot: QuerySlot | undefined): boolean =>
  slot?.loading !== false && !slot?.isStalled;
