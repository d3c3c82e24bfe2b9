/** The picture of the item, group or home that a task belongs to. */
import type { KnownTask } from '@/backend';
import { groupPictureKey } from '@/features/items/groupKindOfName';
import { pictureNameOfTag } from '@/features/items/kinds';
import { pictureSource } from '@/ui/pictures';

export const groupPicture = (name: string | null | undefined) => pictureSource(groupPictureKey(name));

export const homePicture = () => groupPicture('home');

/** The picture of the task's item or group. Undefined if the task belongs to the home itself. */
export function taskPlaceImage({ asset, group }: KnownTask): string | number | undefined {
  if (asset) return asset.primaryImage?.imageLink || pictureSource(pictureNameOfTag(asset.tag));
  return group ? groupPicture(group.name) : undefined;
}
