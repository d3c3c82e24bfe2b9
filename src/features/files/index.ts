/*
 * Merges the events and subs of three modules into one store part. If two shared a key, the later
 * spread would win.
 */
import type { StorePart } from '@/store';
import { addedContentEvents, addedContentSubs } from './addedContent';
import { fileEvents, fileSubs } from './events';
import { failedFilesEvents, failedFilesSubs } from './forms/failedFiles';

export const filesPart = {
  events: { ...addedContentEvents, ...fileEvents, ...failedFilesEvents },
  subs: { ...addedContentSubs, ...fileSubs, ...failedFilesSubs },
} satisfies StorePart;
