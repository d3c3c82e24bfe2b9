/** What the provider's form holds, sends and refuses. */
import type { ServiceProvider } from '@/backend';
import { formatPhoneNumber } from '@/lib/phone';
import { digitsOnly, trimmed } from '@/lib/text';
import { isValidEmail } from '@/lib/validation';

/** In the order in which they show. */
export const phones = [
  { field: 'homePhone', label: 'Home' },
  { field: 'iphonePhone', label: 'iPhone' },
  { field: 'mobilePhone', label: 'Mobile' },
  { field: 'officePhone', label: 'Office' },
  { field: 'otherPhone', label: 'Other' },
] as const;

const fields = [
  'firstName',
  'lastName',
  'professionName',
  'companyName',
  ...phones.map(({ field }) => field),
  'email',
  'website',
  'note',
] as const;

export type ProviderField = (typeof fields)[number];
export type ProviderValues = Partial<Pick<ServiceProvider, ProviderField>>;
/** The fields that the user has typed in, or the messages of those that are wrong. */
export type ProviderTexts = Partial<Record<ProviderField, string>>;

/** A typed number is grouped as its field will show it once left. An untouched one stays as it is stored. */
export function withChanges(provider: ProviderValues | undefined, typed: ProviderTexts): ProviderValues {
  const changes = trimmed(typed);
  const values: ProviderValues = {};
  for (const field of fields) values[field] = changes[field] ?? provider?.[field];
  for (const { field } of phones) if (changes[field]) values[field] = formatPhoneNumber(changes[field]);
  return values;
}

/** The first of them is the one to scroll to. */
export function messagesOf(values: ProviderValues): ProviderTexts {
  const messages: ProviderTexts = {};
  if (!values.firstName && !values.companyName)
    messages.firstName = 'First Name or Company name is required.';
  if (values.email && !isValidEmail(values.email)) messages.email = 'Please enter a valid email address.';
  for (const { field } of phones) {
    const { length } = digitsOnly(values[field] ?? '');
    if (length > 0 && length !== 10)
      messages[field] = `Phone number is too ${length > 10 ? 'long' : 'short'} (requires 10 digits)`;
  }
  return messages;
}
