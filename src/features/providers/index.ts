/*
 * Bundles the provider events and subscriptions for registering with the store.
 */
import type { StorePart } from '@/store';
import { providerEvents, providerSubs } from './events';

export const providersPart = { events: providerEvents, subs: providerSubs } satisfies StorePart;
