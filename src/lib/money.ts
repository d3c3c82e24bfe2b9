const thousandsSeparator = /,(?=\d{3}(?!\d))/g;
/** Digits with at most two decimals. A point may lead, unless a letter stands before it ("No. 5"). */
const amount = /\d+(\.\d{0,2})?|(?<![a-z])\.(\d{1,2}|$)/i;

/** The first amount in what was typed or pasted, without currency signs and thousands separators. */
export function moneyInputFilter(value: string | number | null | undefined): string {
  const found = amount.exec(String(value ?? '').replace(thousandsSeparator, ''))?.[0] ?? '';
  return found.startsWith('.') ? `0${found}` : found;
}
