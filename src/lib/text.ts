type MaybeText = string | null | undefined;

export const upperCaseOrEmpty = (text: MaybeText) => (text ?? '').toUpperCase();
export const lowerCaseOrEmpty = (text: MaybeText) => (text ?? '').toLowerCase();
export const trimOrEmpty = (text: MaybeText) => (text ?? '').trim();
/**
 * Trims the texts of a form before they are sent, so that blanks alone do not count as a name. Do not use
 * this on a field while the user is typing in it.
 */
export const trimmed = <T extends object>(typed: T): T => {
  const fields = Object.entries(typed).map(([field, value]) => [
    field,
    typeof value === 'string' ? value.trim() : value,
  ]);
  return Object.fromEntries(fields);
};
/** "Simple" for "SIMPLE" and for "simple". */
export const toSentenceCase = (text: string) => text.charAt(0).toUpperCase() + text.slice(1).toLowerCase();

/** Cuts off a text after `count` characters and adds `end`. Never splits a surrogate pair. */
export function truncateText(text: string, count: number, end: string): string {
  const letters = [...text];
  return letters.length > count ? letters.slice(0, count).join('') + end : text;
}

/** "1 day", "3 days". */
export const counted = (count: number, noun: string) => `${count} ${noun}${count === 1 ? '' : 's'}`;

const unevenParts = /[‘’“”]|\s\s|[^\S ]/;
/**
 * Converts a text for comparison: to lower case, without extra blanks, and with plain quotation marks. The
 * first check saves time: a home has tens of thousands of texts, and most need no replacement.
 */
export function normalizeText(text: MaybeText): string {
  const small = lowerCaseOrEmpty(text).trim();
  if (!unevenParts.test(small)) return small;
  return small.replace(/[‘’]/g, "'").replace(/[“”]/g, '"').replace(/\s+/g, ' ');
}

/** Whether one of the texts contains the search text, regardless of case and extra blanks. */
export function isFoundIn(search: string, ...texts: MaybeText[]): boolean {
  const normalizedSearch = normalizeText(search);
  return texts.some(text => normalizeText(text).includes(normalizedSearch));
}

/** First and last name, or the one that is known. */
export const fullName = ({ firstName, lastName }: { firstName?: MaybeText; lastName?: MaybeText }) =>
  [firstName, lastName].filter(name => name?.trim()).join(' ');

export const digitsOnly = (text: string) => text.replace(/[^0-9]/g, '');

export function parseJsonOrNull(text: MaybeText): unknown {
  try {
    return JSON.parse(text ?? '');
  } catch {
    return null;
  }
}

const withoutPlural =
  /\b(artwork|art|clothing|electronics|equipment|flooring|furniture|hardware|jewelry|lighting|luggage|software)$/i;
const plurals: [RegExp, string][] = [
  [/mouse$/i, 'mice'],
  [/knife$/i, 'knives'],
  [/(shel|lea|loa)f$/i, '$1ves'],
  [/([^aeiou]|qu)y$/i, '$1ies'],
  [/(ss|sh|ch|x|z|bus|gas|lens|canvas)$/i, '$1es'],
  // Scissors, pliers, tools: plural already.
  [/s$/i, 's'],
];
/** The English plural of a word, or of the last word of a name. */
export function pluralizeWord<T extends MaybeText>(word: T): T | string {
  if (!word?.trim() || withoutPlural.test(word)) return word;
  const rule = plurals.find(([ending]) => ending.test(word));
  return rule ? word.replace(rule[0], rule[1]) : `${word}s`;
}
