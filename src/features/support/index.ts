/*
 * Joins both groups of support events into one store part.
 */
import type { StorePart } from '@/store';
import { feedbackEvents } from './feedback';
import { helpRequestEvents } from './helpRequests';

export const supportPart = { events: { ...feedbackEvents, ...helpRequestEvents } } satisfies StorePart;
