/**
 * The promotion of an appliance maker: the app shows a code, which the user enters in
 * the maker's online store.
 */

import { promoInvitationCode, promoStoreUrl } from '@/config';
import { logAnalyticsEvent } from '@/device/analytics';
import { copyToClipboard, openUrl } from '@/device/outsideApps';
import { setFlag } from '@/state/shared';

declare module '@/state' {
  interface Flags {
    /** True for three seconds after the code was copied. */
    promoCodeCopied: boolean;
  }
}

export const promotionNavy = '#041E41';

/** Which buttons the user has tapped since launch. */
const pressed = { copy: false, go: false };

export function copyPromoCode(): void {
  logAnalyticsEvent('electrolux_promo_copy_btn_press');
  copyToClipboard(promoInvitationCode);
  pressed.copy = true;
  setFlag('promoCodeCopied', true);
  setTimeout(() => setFlag('promoCodeCopied', false), 3000);
}

export function openPromoStore(): void {
  logAnalyticsEvent('electrolux_promo_go_btn_press');
  pressed.go = true;
  if (!pressed.copy) copyToClipboard(promoInvitationCode);
  openUrl(`${promoStoreUrl}/en/login/register/affiliate`);
}

export function logPromoClosed(): void {
  if (!pressed.copy && !pressed.go) logAnalyticsEvent('electrolux_modal_closed_without_clicking');
}
