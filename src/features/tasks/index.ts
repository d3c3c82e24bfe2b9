/*
 * Joins the task events and subscriptions into one part for the store.
 */
import type { StorePart } from '@/store';
import { taskEvents, taskSubs } from './events';

export const tasksPart = { events: taskEvents, subs: taskSubs } satisfies StorePart;
