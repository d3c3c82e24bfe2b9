const thousandsSeparator = /,(?=\d{3}(?!\d))/g;
/** Digits with at most two decimals. A point may lead, unless a letter stands before it ("No. 5"). */
const amount = /\d+(\.\d{0,2})?|(?<![a-z])\.(\d{1,2}|$)/i;

/**
 * The first amount in what was typed or pasted, without currency signs and thousands separators. Nothing is added
 * while somebody types: ".99" may be about to get another digit in front.
 */
export const moneyInputFilter = (value: string | number | null | undefined): string =>
  amount.exec(String(value ?? '').replace(thousandsSeparator, ''))?.[0] ?? '';

/** The same once it is typed: digits stand on both sides of a point. */
export const finishedAmount = (value: string | number | null | undefined): string =>
  moneyInputFilter(value).replace(/\.$/, '').replace(/^\./, '0.');
