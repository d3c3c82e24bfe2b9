import { digitsOnly } from './text';

/** Groups the digits while they are being typed: 617-555-0134. Digits beyond the tenth stay in the last group. */
export const formatPhoneNumber = (text: string | null | undefined) => {
  const digits = digitsOnly(text ?? '');
  return [digits.slice(0, 3), digits.slice(3, 6), digits.slice(6)].filter(Boolean).join('-');
};
