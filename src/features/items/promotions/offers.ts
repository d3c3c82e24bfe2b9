import { logger } from '@/lib/log';
import { counted } from '@/lib/text';
import { readTransit } from '@/lib/transit';

export interface Promotion {
  eligible?: boolean | null;
  offerID?: number | null;
  rules?: string | null;
  requiredEligibleAssetCount?: number | null;
  eligibleAssetCount?: number | null;
}

interface Offer {
  heading: string;
  /** Whether the offer includes free returns, not only free shipping. */
  withReturns: boolean;
}

interface Rules {
  /** How many of the user's items qualify. */
  eligibleAssetCount: number;
  /** How many qualifying items the user needs for free shipping. */
  requiredFSEligibleAssetCount: number;
  /** How many qualifying items the user needs for free shipping and free returns. */
  requiredFSFREligibleAssetCount: number;
  offerEndTime: string | Date;
}

const log = logger('abodely-mobile.promotions');
const qualified = 'Yay, you qualify for';

/** Only the first of a user's promotions counts. */
export function currentOffer(
  [promotion]: readonly (Promotion | null)[],
  now: number = Date.now(),
): Offer | undefined {
  if (!promotion?.eligible) return;
  if (promotion.offerID === 1) {
    const { eligibleAssetCount, requiredEligibleAssetCount } = promotion;
    return (eligibleAssetCount ?? 0) >= (requiredEligibleAssetCount ?? 0)
      ? { heading: qualified, withReturns: true }
      : undefined;
  }
  if (promotion.offerID !== 2) return;
  try {
    return countedOffer(readTransit(promotion.rules ?? '') as Rules, now);
  } catch (error) {
    log.warn('Unreadable rules of a promotion', error);
  }
}

function countedOffer(rules: Rules, now: number): Offer {
  const count = rules.eligibleAssetCount;
  const forShipping = rules.requiredFSEligibleAssetCount;
  const forReturns = rules.requiredFSFREligibleAssetCount;
  if (count >= forReturns) return { heading: qualified, withReturns: true };

  if (now < new Date(rules.offerEndTime).getTime()) {
    const heading =
      count === 0
        ? 'Discover how to get:'
        : `Add ${counted(forReturns - count, 'more item')} to your inventory and get`;
    return { heading, withReturns: true };
  }
  return count > 0 && count >= forShipping
    ? { heading: qualified, withReturns: false }
    : { heading: 'Sorry, time is up on', withReturns: true };
}
