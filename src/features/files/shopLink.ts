/** Where a part is bought. */
import { shoppingAppScheme } from '@/config';
import { openUrl, openUrlWithFallback } from '@/device/outsideApps';

/** Of the catalogue, or a link that somebody added. */
interface Part {
  retailLinks?: readonly ({ link?: string | null } | null)[] | null;
  link?: string | null;
}

const webScheme = /^https?:\/\//i;
const shopSite = /^https?:\/\/([\w-]+\.)*amazon\.(com|(com?\.)?[a-z]{2})([/?#]|$)/i;

/** The part's web page; undefined where it has none. */
export function shopLinkOf({ retailLinks, link }: Part): string | undefined {
  const page = retailLinks?.[0]?.link || link;
  return page && webScheme.test(page) ? page : undefined;
}

/** The same page in the shopping app, which knows only its own shop's. */
export const shoppingAppLink = (link: string): string | undefined =>
  shopSite.test(link) ? link.replace(webScheme, `${shoppingAppScheme}://`) : undefined;

export function openShopLink(link: string): Promise<void> {
  const inApp = shoppingAppLink(link);
  return inApp ? openUrlWithFallback(inApp, link) : openUrl(link);
}
