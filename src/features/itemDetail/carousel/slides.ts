import type { Item, ItemContent } from '@/backend';
import { preferSvgMedia, unsharedFiles } from '@/features/files/rules';
import type { Id } from '@/lib/ids';

/** A picture of an item, or the last slide, on which the user can add a picture. */
export type Slide =
  | {
      id: Id;
      url: string;
      mediaType?: string | null;
      /** This picture represents the item in lists. */
      isPrimary?: boolean;
      /** A default picture, shown until the item has a picture of its own. */
      isPlaceholder?: boolean;
    }
  | 'add';

type Picture = Pick<ItemContent, 'id' | 'link'> & { imageLink?: string | null; mediaType?: string | null };
type Pictured = Pick<Item, 'primaryImage' | 'contents' | 'model' | 'tag'>;

const slideOf = ({ id, imageLink, link, mediaType }: Picture) => {
  const url = imageLink ?? link;
  return url ? [{ id, url, mediaType }] : [];
};

/**
 * The item's pictures, without duplicates: the primary one, the user's own, then one of the model and one of
 * the kind of item.
 */
export function slidesOf({ primaryImage, contents, model, tag }: Pictured): Slide[] {
  const catalogue = (entries: readonly ItemContent[] | null | undefined, level: string) =>
    preferSvgMedia(unsharedFiles(entries, 'image').filter(image => image.level === level)) ?? [];
  const others = [
    ...unsharedFiles(contents, 'image', 'nameplate'),
    catalogue(model?.contents, 'Model'),
    catalogue(tag?.contents, 'Tag'),
  ]
    .flat()
    .filter(({ id }) => id !== primaryImage?.id);
  const primary = (primaryImage ? slideOf(primaryImage) : []).map(slide => ({
    ...slide,
    isPrimary: true,
    isPlaceholder: primaryImage?.level === 'default',
  }));
  return [...primary, ...others.flatMap(slideOf)];
}

/** Whether the picture is a photo, not a drawing. */
export const isPhoto = ({ mediaType }: Exclude<Slide, 'add'>) => !mediaType?.includes('svg');

/** The latest photo of the product's label. Earlier photos that were rejected stay among the item's files. */
export const labelPhotoOf = ({ contents }: Pick<Item, 'contents'>) =>
  contents
    ?.filter(({ category }) => category === 'nameplate')
    .sort((one, other) => Date.parse(one.createdAt) - Date.parse(other.createdAt))
    .at(-1);
