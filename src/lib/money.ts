/** "1.250,50" and "1.234.567": points group the digits. One alone may as well be a decimal sign. */
const groupedByPoints = /^\d{1,3}(\.\d{3})+,|^\d{1,3}(\.\d{3}){2,}/;
/**
 * Digits in groups, with at most two decimals; the first form is that of points between the groups. A point or comma may
 * lead, unless a letter stands before it ("No. 5") or it parted groups of which the first was just removed.
 */
const amount =
  /\d{1,3}(\.\d{3})+([.,]\d{0,2})?|\d[\d,]*(\.\d{0,2})?|(?<![a-z])(?![.,]\d{3}[.,])[.,](\d{1,2}|$)/i;
/** "1 250", "1'250". */
const blankInNumber = /(?<=\d)[\s'’](?=\d{3}(?!\d))/g;

/**
 * The first amount in what was typed or pasted, without currency signs. While somebody types nothing is added, as ".99"
 * may be about to get another digit in front, and its signs stay: "1,25" may become "1,250", and "1.250" "1.250,50".
 */
export const moneyInputFilter = (value: string | number | null | undefined): string =>
  amount.exec(String(value ?? '').replace(blankInNumber, ''))?.[0] ?? '';

/** The same once it is typed: a number with digits on both sides of its point. "12,50" means 12.50, "1,250" means 1250. */
export function normalizeAmount(value: string | number | null | undefined): string {
  const typed = moneyInputFilter(value);
  const text = groupedByPoints.test(typed) ? typed.replaceAll('.', '') : typed.replace(/(\.\d\d).+$/, '$1');
  return text
    .replace(/[.,]+$/, '')
    .replace(/,(\d{1,2})$/, '.$1')
    .replaceAll(',', '')
    .replace(/^\./, '0.');
}
