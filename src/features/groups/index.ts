/*
 * Bundles the group events and subscriptions into one store part.
 */
import type { StorePart } from '@/store';
import { groupEvents, groupSubs } from './events';

export const groupsPart = { events: groupEvents, subs: groupSubs } satisfies StorePart;
