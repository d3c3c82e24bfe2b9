import { webAppUrl } from '@/config';

/** The item's page on the web, as messages to support and shared texts carry it. */
export const productSupportUrl = (item: { manufacturerName?: string | null; modelNumber?: string | null }) =>
  [
    webAppUrl,
    'product-support',
    ...[item.manufacturerName, item.modelNumber].map(name => encodeURIComponent(name ?? '')),
  ].join('/');

interface TaggedItem {
  tag?: { homeAdvisorLink?: string | null } | null;
  model?: { tags?: readonly ({ homeAdvisorLink?: string | null } | null)[] | null } | null;
}
/** Where somebody is found who repairs such an item. */
export const findAProLink = ({ tag, model }: TaggedItem): string | undefined =>
  [tag, ...(model?.tags ?? [])].find(kind => kind?.homeAdvisorLink)?.homeAdvisorLink ?? undefined;
