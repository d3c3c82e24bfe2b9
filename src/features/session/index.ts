import type { StorePart } from '@/store';
import { authEffects, authEvents } from './auth';
import { bootEffects, bootEvents } from './boot';
import { deviceEvents } from './hooks';
import { persistenceEffects, persistenceEvents } from './persistence';
import { sessionSubs } from './subs';

export { startSession } from './hooks';

export const sessionPart: StorePart = {
  events: { ...bootEvents, ...persistenceEvents, ...authEvents, ...deviceEvents },
  effects: { ...bootEffects, ...persistenceEffects, ...authEffects },
  subs: sessionSubs,
};
