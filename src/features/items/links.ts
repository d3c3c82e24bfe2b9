import { webAppUrl } from '@/config';
import { trimOrEmpty } from '@/lib/text';

/**
 * The address of the item's support page on the web, for messages to support and for texts that the user
 * shares. Undefined unless both brand and model are known.
 */
export function webAppProductUrl(item: {
  manufacturerName?: string | null;
  modelNumber?: string | null;
}): string | undefined {
  const names = [item.manufacturerName, item.modelNumber].map(trimOrEmpty);
  if (names.every(Boolean))
    return [webAppUrl, 'product-support', ...names.map(name => encodeURIComponent(name))].join('/');
}

interface TaggedItem {
  tag?: { homeAdvisorLink?: string | null } | null;
  model?: { tags?: readonly ({ homeAdvisorLink?: string | null } | null)[] | null } | null;
}
/** The page that lists professionals who repair this kind of item. */
export const findAProLink = ({ tag, model }: TaggedItem): string | undefined =>
  [tag, ...(model?.tags ?? [])].find(kind => kind?.homeAdvisorLink)?.homeAdvisorLink ?? undefined;
