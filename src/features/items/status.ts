interface RecalledItem {
  recalls?: readonly { status?: string | null }[] | null;
}

/** Also the key of the status's picture. */
export type AssetAlertStatus = 'status/recalled' | 'status/rejected' | 'status/processing';

/** The user was told of the recall and has not answered it yet. */
export const isRecallAwaitingUser = (recall: { status?: string | null }) => recall.status === 'notified';
const hasRecallAwaitingUser = (item: RecalledItem) => (item.recalls ?? []).some(isRecallAwaitingUser);

export function assetAlertStatus(
  item: RecalledItem & { alertStatus?: string | null },
): AssetAlertStatus | undefined {
  if (hasRecallAwaitingUser(item)) return 'status/recalled';
  if (item.alertStatus === 'errored') return 'status/rejected';
  return item.alertStatus === 'processing' ? 'status/processing' : undefined;
}

/** The warranty is about to run out. A typical warranty counts only when its length is known. */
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
