/** Digits in groups, with at most two decimals. A point or comma may lead, unless a letter stands before it ("No. 5"). */
const amount = /\d[\d,]*(\.\d{0,2})?|(?<![a-z])[.,](\d{1,2}|$)/i;

/**
 * The first amount in what was typed or pasted, without currency signs. While somebody types nothing is added, as ".99"
 * may be about to get another digit in front, and a comma stays: "1,25" may become "1,250".
 */
export const moneyInputFilter = (value: string | number | null | undefined): string =>
  amount.exec(String(value ?? ''))?.[0] ?? '';

/** The same once it is typed: a number with digits on both sides of its point. "12,50" means 12.50, "1,250" means 1250. */
export const finishedAmount = (value: string | number | null | undefined): string =>
  moneyInputFilter(value)
    .replace(/[.,]+$/, '')
    .replace(/,(\d{1,2})$/, '.$1')
    .replaceAll(',', '')
    .replace(/^\./, '0.');
