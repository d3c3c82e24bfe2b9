import { digitsOnly } from './text';

/** The digits of a phone number, without the country code 1 that phones add when they copy or autofill it. */
export const nationalPhoneDigits = (text: string | null | undefined) =>
  digitsOnly(text ?? '').replace(/^1(?=\d{10}$)/, '');

/** Groups the digits while the user types: 617-555-0134. Digits after the tenth stay in the last group. */
export const formatPhoneNumber = (text: string | null | undefined) => {
  const digits = nationalPhoneDigits(text);
  return [digits.slice(0, 3), digits.slice(3, 6), digits.slice(6)].filter(Boolean).join('-');
};
