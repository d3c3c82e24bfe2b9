/** Links that search for an item on other websites. */
import { partnerShop, partsSite } from '@/config';
import { itemKindInSentence } from '@/features/items/names';
import type { SvgIconName } from '@/ui/pictures';

/**
 * Asks only for the fields that the links need, so a whole Item fits as well as the small objects
 * in the tests.
 */
interface SearchedItem extends NonNullable<Parameters<typeof itemKindInSentence>[0]> {
  manufacturerName?: string | null;
  modelNumber?: string | null;
  model?: { encompassData?: { modelPageLink?: string | null } | null } | null;
}

interface SiteSearch {
  site: string;
  icon: SvgIconName;
  link: string;
}

/** Encoded, since an "&" in a brand would end the query. */
const terms = (...words: (string | null | undefined)[]) =>
  words.flatMap(word => (word ? encodeURIComponent(word) : [])).join('+');

/**
 * Builds the links in a fixed order, which is also the order of the buttons in WebSearchRow.
 */
export function webSearchLinks(item: SearchedItem): SiteSearch[] {
  const { manufacturerName: brand, modelNumber: model } = item;
  const category = itemKindInSentence(item);
  const kind = terms(category);
  // The word "model" is added only if there is a model number. The brand "Bolt & Board", the
  // category "Drill" and the model "A/1#2" give Bolt%20%26%20Board+Drill+model+A%2F1%232.
  const product = terms(brand, category, model && 'model', model);
  const partsPage = item.model?.encompassData?.modelPageLink;
  // An undefined link means that the site has nothing to offer for this item. Only Encompass can
  // have one, as its link is a stored page rather than a search. The other links are templates
  // that are never empty, so those sites stay even when the brand or model number is missing.
  const sites: [site: string, icon: SvgIconName, link: string | undefined][] = [
    ['Google', 'search-google', `https://www.google.com/search?q=${product}`],
    ['Encompass', 'search-encompass', partsPage?.includes(partsSite) ? partsPage : undefined],
    ['Rendo', 'search-rendo', `https://${partnerShop}/searchsuggestions/?term=${terms(model)}`],
    ['Amazon', 'search-amazon', `https://www.amazon.com/s?k=${terms(brand, category, model, 'items')}`],
    ['YouTube', 'search-youtube', `https://www.youtube.com/results?search_query=${product}`],
    ['Home Depot', 'saerch-homedepot', `https://www.homedepot.com/s/${product}`],
    ['Lowe’s', 'search-lowes', `https://www.lowes.com/search?searchTerm=${product}`],
    ['Reddit', 'search-reddit', `https://www.reddit.com/search/?q=${product}`],
    ['Yelp', 'search-yelp', `https://www.yelp.com/search?find_desc=${kind}+repair+service`],
    ['JustAnswer', 'search-justanswer', `https://www.justanswer.com/sip/${kind}/?r=`],
    ['eBay', 'search-ebay', `https://www.ebay.com/sch/i.html?_nkw=${product}`],
    [
      'Facebook Marketplace',
      'search-facebookmarketplace',
      `https://www.facebook.com/marketplace/perth/search/?daysSinceListed=7&query=${product}&exact=false&radius=500`,
    ],
    ['Craigslist', 'search-craigslist', `https://www.craigslist.org/search/sss?query=${kind}`],
  ];
  // The empty array drops a site without a link, and the check narrows the link to a string for
  // SiteSearch.
  return sites.flatMap(([site, icon, link]) => (link ? { site, icon, link } : []));
}
