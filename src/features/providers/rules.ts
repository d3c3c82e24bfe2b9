/** What the provider's form holds, sends and refuses. */
import type { ServiceProvider } from '@/backend';
import { formatPhoneNumber, phoneDigits } from '@/lib/phone';
import { trimmed } from '@/lib/text';
import { withoutWordsBefore } from '@/lib/uri';
import { isValidEmail, withoutPastedMarks } from '@/lib/validation';

/** In the order in which they show. */
export const phones = [
  { field: 'homePhone', label: 'Home' },
  { field: 'iphonePhone', label: 'iPhone' },
  { field: 'mobilePhone', label: 'Mobile' },
  { field: 'officePhone', label: 'Office' },
  { field: 'otherPhone', label: 'Other' },
] as const;

export const providerFields = [
  'firstName',
  'lastName',
  'professionName',
  'companyName',
  ...phones.map(({ field }) => field),
  'email',
  'website',
  'note',
] as const;

export type ProviderField = (typeof providerFields)[number];
export type ProviderValues = Partial<Pick<ServiceProvider, ProviderField>>;
export type ProviderTexts = Record<ProviderField, string>;
export type ProviderMessages = Partial<ProviderTexts>;

/** What the form shows of a provider: phone numbers are grouped, however they are stored. */
export function textsOf(provider: ProviderValues | undefined): ProviderTexts {
  const texts = Object.fromEntries(providerFields.map(field => [field, provider?.[field] ?? '']));
  for (const { field } of phones) texts[field] = formatPhoneNumber(texts[field]);
  return texts as ProviderTexts;
}

/** Without what else the list says of a provider. */
export const valuesOf = (provider: ProviderValues): ProviderValues => withChanges(provider, {});

/** All that is sent of a provider. Phone numbers are stored as the form groups them once left. */
export function withChanges(provider: ProviderValues, typed: Partial<ProviderTexts>): ProviderValues {
  const changes = trimmed(typed);
  const entries = providerFields.map(field => [field, changes[field] ?? provider[field]]);
  const values: ProviderValues = Object.fromEntries(entries);
  for (const { field } of phones) if (changes[field]) values[field] = formatPhoneNumber(changes[field]);
  if (changes.website) values.website = withoutWordsBefore(changes.website);
  if (changes.email) values.email = withoutPastedMarks(changes.email);
  return values;
}

/** The first of them is the one to scroll to. What stood there `before` counts as it is: a number may be a foreign one. */
export function messagesOf(texts: ProviderTexts, before: ProviderTexts): ProviderMessages {
  const values = trimmed(texts);
  const messages: ProviderMessages = {};
  if (!values.firstName && !values.companyName)
    messages.firstName = 'First Name or Company name is required.';
  if (texts.email !== before.email && values.email && !isValidEmail(values.email))
    messages.email = 'Please enter a valid email address.';
  for (const { field } of phones) {
    const { length } = phoneDigits(values[field]);
    if (texts[field] !== before[field] && length > 0 && length !== 10)
      messages[field] = `Phone number is too ${length > 10 ? 'long' : 'short'} (requires 10 digits)`;
  }
  return messages;
}
