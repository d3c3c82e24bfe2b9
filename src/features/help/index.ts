/*
 * Joins the events and subscriptions for questions into one part, ready for store.register.
 */
import type { StorePart } from '@/store';
import { questionEvents, questionSubs } from './questions/events';

export const helpPart = { events: questionEvents, subs: questionSubs } satisfies StorePart;
