import type { Item } from '@/backend';
import { changeCopies } from '@/features/items/lists';
import type { Uuid } from '@/lib/ids';
import { answerIn } from '@/state/generic';
import type { StorePart } from '@/store';
import { type PurchaseData, withChanges } from './purchaseData';

declare module '@/state' {
  interface Forms {
    /**
     * By item, what the editor and the screens above it have changed. All else is read from the item as it is
     * now, so a copy that has grown old is never sent back.
     */
    purchaseDataForm: Partial<Record<Uuid, PurchaseData>>;
  }
}
declare module '@/store' {
  interface Events {
    'change-purchase-data': [item: Uuid, changes: PurchaseData];
    'clear-purchase-data-form': [item: Uuid];
    /** What was saved shows at once; when the warranties end comes with the loads that follow. */
    'purchase-data-saved': [item: Uuid, saved: PurchaseData];
  }
}

export const purchasePart = {
  events: {
    'change-purchase-data': ({ db, state }, item, changes) => {
      const forms = state.forms.purchaseDataForm;
      db.forms.purchaseDataForm = { ...forms, [item]: withChanges(forms?.[item] ?? {}, changes) };
    },
    'clear-purchase-data-form': ({ db }, item) => {
      delete db.forms.purchaseDataForm?.[item];
    },
    'purchase-data-saved': (context, id, saved) => {
      changeCopies(context, id, saved as Partial<Item>);
      const group = answerIn(context.state, ['asset', id])?.data?.asset?.parent?.id;
      return {
        'dispatch-n': [
          ['get-asset-group', { id: group }],
          ['get-asset', { id }],
          ['summary-section-fetch-warranty'],
          // For the badge on the group's card.
          ['get-asset-groups'],
        ],
      };
    },
  },
} satisfies StorePart;
