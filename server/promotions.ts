/*
 * Gathers the items from all homes of an account, keeps those with a model and an eligible kind,
 * and returns them as a single offer.
 */
import { tags } from './catalogue';
import { homesOf, itemsIn } from './household';
import { settings } from './settings';
import type { Account } from './store';

/** The kinds of items that count for the free-shipping offer, which only the Rendo edition has. */
const eligibleTags = tags.filter(({ name }) =>
  ['Refrigerator', 'Dishwasher', 'Washing Machine', 'Clothes Dryer', 'Stove'].includes(name),
);

export function promotionsFor(account: Account) {
  if (settings.edition !== 'rendo') return [];
  const uuids = new Set(eligibleTags.map(({ uuid }) => uuid));
  const assets = homesOf(account)
    .flatMap(itemsIn)
    .filter(({ tag, model }) => model && tag && uuids.has(tag));
  // The count is not compared with the thresholds here: the offer is returned even without assets.
  const rules = {
    eligibleAssetCount: assets.length,
    requiredFSEligibleAssetCount: 3,
    requiredFSFREligibleAssetCount: 8,
    offerEndTime: '2035-12-31T23:59:59Z',
  };
  return [{ eligible: true, offerID: 2, rules: transitJson(rules), tags: eligibleTags, assets }];
}

/**
 * Writes a map in Transit's JSON form: { a: 3 } becomes ["^ ","~:a",3].
 */
const transitJson = (map: Record<string, number | string>) =>
  JSON.stringify(['^ ', ...Object.entries(map).flatMap(([key, value]) => [`~:${key}`, value])]);
