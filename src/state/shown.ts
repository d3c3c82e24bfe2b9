/** Whose answers the open screens show. For these the app asks by itself, once however many screens show one. */
import { RequestFailure } from '@/backend';
import { store } from '@/store';
import type { QuerySlot } from './index';

const screens = new Map<string, number>();

export const isShown = (slot: string): boolean => screens.has(slot);

/** Counts a screen that shows this slot, until the returned function is called. */
export function show(slot: string): () => void {
  screens.set(slot, (screens.get(slot) ?? 0) + 1);
  return () => {
    const left = (screens.get(slot) ?? 0) - 1;
    if (left > 0) screens.set(slot, left);
    else screens.delete(slot);
  };
}

const asked = new Set<string>();

/** Whether the question that goes out now is one that nobody tapped for. */
export const isAskedByItself = (slot: string): boolean => asked.has(slot);

/** Several screens notice at the same time that their answer is old: the first one asks. */
export function askByItself(slot: string, ask: () => void): void {
  if (asked.has(slot)) return;
  asked.add(slot);
  ask();
  store.settled().then(() => asked.delete(slot));
}

/** No answer came to the last question, and none is on its way. */
export const isMissed = (slot: QuerySlot | undefined): boolean =>
  slot?.loading === false && slot.error instanceof RequestFailure && slot.error.isNoAnswer;

/** Whether a screen without its data lets the user wait, rather than saying that it could not be loaded. */
export const isAwaited = (slot: QuerySlot | undefined): boolean =>
  slot?.loading !== false && !slot?.isStalled;
