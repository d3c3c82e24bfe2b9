import type { Item } from '@/backend';
import { changeCopies } from '@/features/items/lists';
import type { Uuid } from '@/lib/ids';
import { answerIn } from '@/state/generic';
import { type Edits, noEdits, withEdits, withoutSaved } from '@/state/useEdits';
import type { StorePart } from '@/store';
import { fieldsOf, type PurchaseChanges, type PurchaseData } from './purchaseData';

declare module '@/state' {
  interface Forms {
    /**
     * By item, what the editor and the screens above it have changed. All else is read from the item as it is
     * now, so a copy that has grown old is never sent back.
     */
    purchaseDataForm: Partial<Record<Uuid, Edits<PurchaseChanges>>>;
    /** By item, the changes that were sent last, until it is known what became of them. */
    sentPurchaseData: Partial<Record<Uuid, PurchaseChanges>>;
  }
}
declare module '@/store' {
  interface Events {
    'change-purchase-data': [item: Uuid, changes: PurchaseData];
    /** The editor opens or closes. It goes on from what is still being saved, as that is what the user has seen. */
    'reset-purchase-data-form': [item: Uuid];
    'purchase-data-sent': [item: Uuid, changes: PurchaseChanges];
    'purchase-data-settled': [item: Uuid, changes: PurchaseChanges];
    /** What was saved shows at once; when the warranties end comes with the loads that follow. */
    'purchase-data-saved': [item: Uuid, changes: PurchaseChanges, saved: PurchaseData];
  }
}

export const purchasePart = {
  events: {
    'change-purchase-data': ({ db, state }, item, changes) => {
      const forms = state.forms.purchaseDataForm;
      const shown = fieldsOf(answerIn(state, ['asset', item])?.data?.asset ?? {});
      const edits = withEdits(forms?.[item] ?? noEdits, shown, fieldsOf(changes));
      db.forms.purchaseDataForm = { ...forms, [item]: edits };
    },
    'reset-purchase-data-form': ({ db, state }, item) => {
      const { purchaseDataForm, sentPurchaseData } = state.forms;
      const sent = sentPurchaseData?.[item];
      db.forms.purchaseDataForm = { ...purchaseDataForm, [item]: sent && { entered: sent } };
    },
    'purchase-data-sent': ({ db, state }, item, changes) => {
      const { purchaseDataForm, sentPurchaseData } = state.forms;
      const entered = purchaseDataForm?.[item]?.entered ?? {};
      db.forms.purchaseDataForm = { ...purchaseDataForm, [item]: { entered } };
      db.forms.sentPurchaseData = { ...sentPurchaseData, [item]: changes };
    },
    'purchase-data-settled': ({ db, state }, item, changes) => {
      if (state.forms.sentPurchaseData?.[item] === changes) delete db.forms.sentPurchaseData?.[item];
    },
    'purchase-data-saved': (context, id, changes, saved) => {
      changeCopies(context, id, saved as Partial<Item>);
      const { purchaseDataForm: forms, sentPurchaseData } = context.state.forms;
      const edits = forms?.[id];
      // A later save that is still on its way changes the record once more, and has all of this too.
      const isLatest = sentPurchaseData?.[id] === changes;
      if (edits && isLatest)
        context.db.forms.purchaseDataForm = { ...forms, [id]: withoutSaved(edits, changes) };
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
