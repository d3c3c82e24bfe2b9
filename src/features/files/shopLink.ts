/** Links to the shops that sell a part. */
import { shoppingAppScheme } from '@/config';
import { openUrl, openUrlWithFallback } from '@/device/outsideApps';

/** A part from the catalogue has `retailLinks`. A part that a user has added has a `link`. */
interface Part {
  retailLinks?: readonly ({ link?: string | null } | null)[] | null;
  link?: string | null;
}

const webScheme = /^https?:\/\//i;
const shopSite = /^https?:\/\/([\w-]+\.)*amazon\.(com|(com?\.)?[a-z]{2})([/?#]|$)/i;

/** The web page where the part is sold. Undefined if there is none. */
export function shopLinkOf({ retailLinks, link }: Part): string | undefined {
  const page = retailLinks?.[0]?.link || link;
  return page && webScheme.test(page) ? page : undefined;
}

/** Returns the link that opens this page in the shopping app. Undefined for pages of other shops. */
export const shoppingAppLink = (link: string): string | undefined =>
  shopSite.test(link) ? link.replace(webScheme, `${shoppingAppScheme}://`) : undefined;

export function openShopLink(link: string): Promise<void> {
  const inApp = shoppingAppLink(link);
  return inApp ? openUrlWithFallback(inApp, link) : openUrl(link);
}
