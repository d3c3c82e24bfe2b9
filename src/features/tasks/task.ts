/** The place that a task belongs to, and the texts that describe a task. */
import type { AnyFile, KnownTask } from '@/backend';
import { placeOfItem } from '@/features/items/names';
import { placeOfHome } from '@/features/properties/names';
import { type Duration, formatDurationValue } from '@/lib/durations';
import { type Place, placeOfGroup } from '@/state/places';

/**
 * The item, group or home that a task belongs to. Undefined if the task was loaded as part of its item, group
 * or home: such a task does not say where it belongs.
 */
export function placeOfTask({ asset, group, property }: Partial<KnownTask>): Place | undefined {
  if (asset) return placeOfItem(asset);
  if (group) return placeOfGroup(group);
  return property ? placeOfHome(property) : undefined;
}

/** A home that has neither a nickname nor an address has no name, and is called "My home". */
export const placeTitle = ({ kind, name }: Place) => name || (kind === 'property' ? 'My home' : '');

/**
 * Tasks from the home's list lack their duration, parts and instructions. If such a task were saved, the
 * backend would delete these values.
 */
export const isFullyLoaded = (task: KnownTask) => task.contents !== undefined;

/** Separates a task's instructions from its parts. Parts that users have added as links are files, too. */
export function filesOfTask<F extends Pick<AnyFile, 'category'>>({
  contents,
}: {
  contents?: readonly F[] | null;
}) {
  const files = contents ?? [];
  return {
    addedParts: files.filter(({ category }) => category === 'product'),
    instructions: files.filter(({ category }) => category !== 'product'),
  };
}

/** Converts a day such as "2024-03-05" to a due date. Noon in UTC is the same day in most time zones. */
export const toDueDate = (day: string) => `${day}T12:00:00Z`;

export const repeatText = (repeat: Duration | null | undefined) =>
  repeat ? `Every ${formatDurationValue(repeat)}` : 'Never';
