import type { StorePart } from '@/store';
import { addingEvents, addingSubs } from './adding';
import { fileEvents } from './events';

export const filesPart = { events: { ...addingEvents, ...fileEvents }, subs: addingSubs } satisfies StorePart;
