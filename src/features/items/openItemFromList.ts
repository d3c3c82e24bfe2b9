/*
 * Logs the tap under the item's lowercased uuid, then opens the item's screen with the unchanged
 * uuid.
 */
import { logClickEvent } from '@/device/analytics';
import type { Uuid } from '@/lib/ids';
import { navigateToAsset, type RouteParams } from '@/routes';

export function openItemFromList(id: Uuid, params?: Omit<RouteParams['asset'], 'id' | 'shouldFetch'>): void {
  logClickEvent(`asset-detail-${id.toLowerCase()}`);
  navigateToAsset(id, params);
}
