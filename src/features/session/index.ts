/*
 * Merges the event, effect and subscription groups of this folder into one store part.
 */
import type { StorePart } from '@/store';
import { authEffects, authEvents } from './auth';
import { bootEffects, bootEvents } from './boot';
import { persistenceEffects, persistenceEvents } from './persistence';
import { sessionSubs } from './subs';
import { deviceEvents } from './watchDevice';

export { watchDevice } from './watchDevice';

/**
 * If two groups share an event or effect name, the group spread later replaces the earlier
 * handler.
 */
export const sessionPart = {
  events: { ...bootEvents, ...persistenceEvents, ...authEvents, ...deviceEvents },
  effects: { ...bootEffects, ...persistenceEffects, ...authEffects },
  subs: sessionSubs,
} satisfies StorePart;
