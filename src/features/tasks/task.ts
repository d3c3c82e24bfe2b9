/** What a task is for, and how it reads. */
import type { AnyFile, KnownTask } from '@/backend';
import { placeOfItem } from '@/features/items/names';
import { placeOfHome } from '@/features/properties/names';
import { type Duration, formatDurationValue } from '@/lib/durations';
import { type Place, placeOfGroup } from '@/state/places';

/** Undefined for a task from its place's own list: there the opener knows. */
export function placeOfTask({ asset, group, property }: Partial<KnownTask>): Place | undefined {
  if (asset) return placeOfItem(asset);
  if (group) return placeOfGroup(group);
  return property ? placeOfHome(property) : undefined;
}

/** A home can be without nickname and address. */
export const placeTitle = ({ kind, name }: Place) => name || (kind === 'property' ? 'My home' : '');

/** The timeline tells neither time, parts nor instructions: a save from there would take them away. */
export const isFullyLoaded = (task: KnownTask) => task.contents !== undefined;

/** A part that somebody added is a file of the task, as its instructions are. */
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

/** Of a picked day, "2024-03-05". Noon is the same day wherever the phone is. */
export const toDueDate = (day: string) => `${day}T12:00:00Z`;

export const repeatText = (repeat: Duration | null | undefined) =>
  repeat ? `Every ${formatDurationValue(repeat)}` : 'Never';
