/** The files that the product catalogue has for an item, such as manuals and how-to videos. */
import type { AnyId } from '@/lib/ids';

interface Holder<File> {
  contents?: readonly File[] | null;
}
interface CataloguedItem<File> {
  tag?: Holder<File> | null;
  model?: (Holder<File> & { tags?: readonly (Holder<{ id: AnyId }> | null)[] | null }) | null;
}

/**
 * Returns the files for an item's model. Files for the item's tag, such as "Dryer", are included only if they
 * also belong to a tag of the model: a guide for dryers is left out if the model is a washer. If no file
 * remains, returns all files for the item's tag.
 */
export function catalogueFiles<File extends { id: AnyId }>({ model, tag }: CataloguedItem<File>): File[] {
  const ofKind = tag?.contents ?? [];
  const named = new Set(model?.tags?.flatMap(kind => kind?.contents?.map(({ id }) => id) ?? []));
  const ofModel = [...(model?.contents ?? []), ...ofKind.filter(({ id }) => named.has(id))];
  return ofModel.length > 0 ? ofModel : [...ofKind];
}
