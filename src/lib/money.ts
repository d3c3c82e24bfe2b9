/**
 * Amounts with points between groups of digits: "1.250,50", "1.234.567". A single point, as in "1.250", does
 * not count, as it may be a decimal point.
 */
const groupedByPoints = /^\d{1,3}(\.\d{3})+,|^\d{1,3}(\.\d{3}){2,}/;
/**
 * An amount with at most two decimals, in one of three forms:
 * - "1.250,50": points between groups of digits.
 * - "1,250.50" or "1250.50": commas or nothing between them.
 * - ".99": only decimals. Not after a letter, as in "No.5". Not in ",250.50" either: the user has deleted the
 *   first digit of "1,250.50".
 */
const amount =
  /\d{1,3}(\.\d{3})+([.,]\d{0,2})?|\d[\d,]*(\.\d{0,2})?|(?<![a-z])(?![.,]\d{3}[.,])[.,](\d{1,2}|$)/i;
/** A space or an apostrophe between groups of digits: "1 250", "1'250". */
const blankInNumber = /(?<=\d)[\s'’](?=\d{3}(?!\d))/g;

/**
 * Extracts the first amount from a typed or pasted text: "12.50" from "$12.50 each". Does not change points
 * and commas, as the user may still be typing: "1,25" may become "1,250".
 */
export const moneyInputFilter = (value: string | number | null | undefined): string =>
  amount.exec(String(value ?? '').replace(blankInNumber, ''))?.[0] ?? '';

/**
 * Converts an amount to a plain number once the user has left the field: "12,50" to "12.50", "1,250" to
 * "1250", ".99" to "0.99".
 */
export function normalizeAmount(value: string | number | null | undefined): string {
  const typed = moneyInputFilter(value);
  const text = groupedByPoints.test(typed) ? typed.replaceAll('.', '') : typed.replace(/(\.\d\d).+$/, '$1');
  return text
    .replace(/[.,]+$/, '')
    .replace(/,(\d{1,2})$/, '.$1')
    .replaceAll(',', '')
    .replace(/^\./, '0.');
}
