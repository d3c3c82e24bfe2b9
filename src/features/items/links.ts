import { webAppUrl } from '@/config';
import { trimOrEmpty } from '@/lib/text';

/** The item's page on the web, as messages to support and shared texts carry it. It is found by both brand and model. */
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
/** Where somebody is found who repairs such an item. */
export const findAProLink = ({ tag, model }: TaggedItem): string | undefined =>
  [tag, ...(model?.tags ?? [])].find(kind => kind?.homeAdvisorLink)?.homeAdvisorLink ?? undefined;
