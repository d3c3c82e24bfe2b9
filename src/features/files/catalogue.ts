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
 * The catalogue has files for models, and files for tags, such as "Dryer". This returns the files of the
 * item's model. It adds those files of the item's tag that one of the model's tags also has. If the result
 * would be empty, it returns all files of the item's tag.
 */
export function catalogueFiles<File extends { id: AnyId }>({ model, tag }: CataloguedItem<File>): File[] {
  const ofKind = tag?.contents ?? [];
  const named = new Set(model?.tags?.flatMap(kind => kind?.contents?.map(({ id }) => id) ?? []));
  const ofModel = [...(model?.contents ?? []), ...ofKind.filter(({ id }) => named.has(id))];
  return ofModel.length > 0 ? ofModel : [...ofKind];
}
