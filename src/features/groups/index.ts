import type { StorePart } from '@/store';
import { groupEvents, groupSubs } from './events';

export const groupsPart: StorePart = { events: groupEvents, subs: groupSubs };
