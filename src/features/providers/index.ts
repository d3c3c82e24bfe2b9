import type { StorePart } from '@/store';
import { providerEvents, providerSubs } from './events';

export const providersPart: StorePart = { events: providerEvents, subs: providerSubs };
