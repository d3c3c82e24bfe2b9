/** How a provider is reached. */
import { formatPhoneNumber } from '@/lib/phone';
import { checkedEmail } from '@/lib/validation';
import type { ProviderValues } from './rules';

/** What a row of the list tells: other phones only where there is no mobile or office one. */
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

/** What was typed may hold a name or invisible marks beside the address. */
export const extractEmailAddress = (email: string) => checkedEmail(email) ?? email;

export const ensureHttpPrefix = (website: string) =>
  /^\s*http/i.test(website) ? website : `http://${website.trim()}`;
