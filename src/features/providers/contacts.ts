/** The contact details of a service provider, as they are shown and linked. */
import { formatPhoneNumber } from '@/lib/phone';
import { checkedEmail } from '@/lib/validation';
import type { ProviderValues } from './rules';

/**
 * The contact details in a provider's row of the list. A home, iPhone or other phone number appears only if
 * there is no mobile or office number.
 */
export function contactLines(provider: ProviderValues): string[] {
  const { website, email, mobilePhone, officePhone, homePhone, otherPhone, iphonePhone } = provider;
  const phones =
    mobilePhone || officePhone ? [mobilePhone, officePhone] : [homePhone || otherPhone || iphonePhone];
  const lines = [
    website?.toLowerCase().replace(/^https?:\/\//, ''),
    email?.toLowerCase(),
    ...phones.map(formatPhoneNumber),
  ];
  return [...new Set(lines.flatMap(line => line || []))];
}

/**
 * Extracts the e-mail address from a text that may also contain a name or invisible characters. If the text
 * contains no valid address, returns the whole text.
 */
export const extractEmailAddress = (email: string) => checkedEmail(email) ?? email;

export const ensureHttpPrefix = (website: string) =>
  /^\s*http/i.test(website) ? website : `http://${website.trim()}`;
