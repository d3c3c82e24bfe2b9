import type { StorePart } from '@/store';
import { groupEvents } from './events';

export const groupsPart = { events: groupEvents } satisfies StorePart;
