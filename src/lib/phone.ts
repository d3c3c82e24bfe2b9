import { digitsOnly } from './text';

/** Without the country's 1, which phones put before the ten digits of a number that they copy or fill in. */
export const nationalPhoneDigits = (text: string | null | undefined) =>
  digitsOnly(text ?? '').replace(/^1(?=\d{10}$)/, '');

/** Groups the digits while they are being typed: 617-555-0134. Digits beyond the tenth stay in the last group. */
export const formatPhoneNumber = (text: string | null | undefined) => {
  const digits = nationalPhoneDigits(text);
  return [digits.slice(0, 3), digits.slice(3, 6), digits.slice(6)].filter(Boolean).join('-');
};
