/** The form of a service provider: its fields, the values that it sends, and its error messages. */
import type { ServiceProvider } from '@/backend';
import { formatPhoneNumber, nationalPhoneDigits } from '@/lib/phone';
import { trimmed } from '@/lib/text';
import { stripTextBeforeUrl } from '@/lib/uri';
import { cleanPastedEmail, isValidEmail } from '@/lib/validation';

/** In display order. */
export const phoneFields = [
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
  ...phoneFields.map(({ field }) => field),
  'email',
  'website',
  'note',
] as const;

export type ProviderField = (typeof providerFields)[number];
export type ProviderValues = Partial<Pick<ServiceProvider, ProviderField>>;
export type ProviderTexts = Record<ProviderField, string>;
export type ProviderErrors = Partial<ProviderTexts>;

/** The texts that the form shows for a provider. Phone numbers are formatted, however they are stored. */
export function providerTextsOf(provider: ProviderValues | undefined): ProviderTexts {
  const texts = Object.fromEntries(providerFields.map(field => [field, provider?.[field] ?? '']));
  for (const { field } of phoneFields) texts[field] = formatPhoneNumber(texts[field]);
  return texts as ProviderTexts;
}

/** Keeps only the fields that the form can change. A loaded provider also has others, such as its id. */
export const pickProviderFields = (provider: ProviderValues): ProviderValues => providerInput(provider, {});

/** All values to send when a provider is saved: the stored ones, replaced by what the user has changed. */
export function providerInput(provider: ProviderValues, typed: Partial<ProviderTexts>): ProviderValues {
  const changes = trimmed(typed);
  const entries = providerFields.map(field => [field, changes[field] ?? provider[field]]);
  const values: ProviderValues = Object.fromEntries(entries);
  for (const { field } of phoneFields) if (changes[field]) values[field] = formatPhoneNumber(changes[field]);
  if (changes.website) values.website = stripTextBeforeUrl(changes.website);
  if (changes.email) values.email = cleanPastedEmail(changes.email);
  return values;
}

/**
 * The error message of each wrong field. Phone numbers and e-mail addresses are checked only if the user has
 * changed them: a stored phone number from another country may not have ten digits.
 */
export function providerErrors(texts: ProviderTexts, before: ProviderTexts): ProviderErrors {
  const values = trimmed(texts);
  const messages: ProviderErrors = {};
  if (!values.firstName && !values.companyName)
    messages.firstName = 'First Name or Company name is required.';
  if (texts.email !== before.email && values.email && !isValidEmail(values.email))
    messages.email = 'Please enter a valid email address.';
  for (const { field } of phoneFields) {
    const { length } = nationalPhoneDigits(values[field]);
    if (texts[field] !== before[field] && length > 0 && length !== 10)
      messages[field] = `Phone number is too ${length > 10 ? 'long' : 'short'} (requires 10 digits)`;
  }
  return messages;
}
