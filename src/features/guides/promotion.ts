/** The appliance maker's promotion: the app hands out a code, which is entered at the maker's own store. */

import { promoInvitationCode, promoStoreUrl } from '@/config';
import { logAnalyticsEvent } from '@/device/analytics';
import { copyToClipboard, openUrl } from '@/device/outsideApps';
import { setFlag } from '@/state/shared';

declare module '@/state' {
  interface Flags {
    /** For three seconds after the code was copied. */
    promoCodeCopied: boolean;
  }
}

export const promotionNavy = '#041E41';

/** For as long as the app runs. */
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
