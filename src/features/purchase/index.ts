import type { Item } from '@/backend';
import { changeItemCopies } from '@/features/items/lists';
import type { Uuid } from '@/lib/ids';
import { answerIn } from '@/state/shared';
import type { StorePart } from '@/store';
import type { PurchaseData } from './purchaseData';

declare module '@/store' {
  interface Events {
    /** Shows the saved data at once, then reloads the item to get the end dates of the warranties. */
    'purchase-data-saved': [item: Uuid, saved: PurchaseData];
  }
}

export const purchasePart = {
  events: {
    'purchase-data-saved': (context, id, saved) => {
      changeItemCopies(context, id, saved as Partial<Item>);
      const group = answerIn(context.state, ['asset', id])?.data?.asset?.parent?.id;
      return {
        'dispatch-n': [
          ['get-asset-group', { id: group }],
          ['get-asset', { id }],
          ['summary-section-fetch-warranty'],
          // Updates the badge on the group's card.
          ['get-asset-groups'],
        ],
      };
    },
  },
} satisfies StorePart;
