/** What the catalogue knows for an item: manuals, videos and parts. */
import type { AnyId } from '@/lib/ids';

interface Holder<File> {
  contents?: readonly File[] | null;
}
interface CataloguedItem<File> {
  tag?: Holder<File> | null;
  model?: (Holder<File> & { tags?: readonly (Holder<{ id: AnyId }> | null)[] | null }) | null;
}

/**
 * Those of the item's model and of the model's kinds; where these have none, those of the item's own kind. The
 * model's kinds only name their files, such as the how-to videos: whole, they come with the item's kind.
 */
export function catalogueFiles<File extends { id: AnyId }>({ model, tag }: CataloguedItem<File>): File[] {
  const ofKind = tag?.contents ?? [];
  const named = new Set(model?.tags?.flatMap(kind => kind?.contents?.map(({ id }) => id) ?? []));
  const ofModel = [...(model?.contents ?? []), ...ofKind.filter(({ id }) => named.has(id))];
  return ofModel.length > 0 ? ofModel : [...ofKind];
}
