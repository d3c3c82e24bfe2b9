import type { StorePart } from '@/store';
import { addingEvents, addingSubs } from './adding';
import { fileEvents, fileSubs } from './events';
import { failedFilesEvents, failedFilesSubs } from './forms/failedFiles';

export const filesPart = {
  events: { ...addingEvents, ...fileEvents, ...failedFilesEvents },
  subs: { ...addingSubs, ...fileSubs, ...failedFilesSubs },
} satisfies StorePart;
