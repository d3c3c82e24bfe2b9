import type { StorePart } from '@/store';
import { addingEvents, addingSubs } from './adding';
import { fileEvents, fileSubs } from './events';

export const filesPart = {
  events: { ...addingEvents, ...fileEvents },
  subs: { ...addingSubs, ...fileSubs },
} satisfies StorePart;
