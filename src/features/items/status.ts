interface RecalledItem {
  recalls?: readonly { status?: string | null }[] | null;
}

/** Each value is also the key of a picture. */
export type AssetAlertStatus = 'status/recalled' | 'status/rejected' | 'status/processing';

/** Whether the user has been notified of the recall, and has not answered it yet. */
export const isRecallAwaitingUser = (recall: { status?: string | null }) => recall.status === 'notified';
const hasRecallAwaitingUser = (item: RecalledItem) => (item.recalls ?? []).some(isRecallAwaitingUser);

export function assetAlertStatus(
  item: RecalledItem & { alertStatus?: string | null },
): AssetAlertStatus | undefined {
  if (hasRecallAwaitingUser(item)) return 'status/recalled';
  if (item.alertStatus === 'errored') return 'status/rejected';
  return item.alertStatus === 'processing' ? 'status/processing' : undefined;
}

/**
 * Whether the item's warranty is about to run out. If the user has entered no warranty, the backend assumes
 * the typical one for such a product, and sets `approximate`. An assumed warranty counts only if its length
 * is known.
 */
export function isWarrantyEnding(item: {
  warrantyState?: {
    state?: string | null;
    approximate?: boolean | null;
    duration?: { value?: number | null } | null;
  } | null;
}): boolean {
  const warranty = item.warrantyState;
  return warranty?.state === 'neutral' && (!warranty.approximate || warranty.duration?.value != null);
}
