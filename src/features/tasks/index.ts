import type { StorePart } from '@/store';
import { taskEvents, taskSubs } from './events';

export const tasksPart: StorePart = { events: taskEvents, subs: taskSubs };
