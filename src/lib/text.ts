type MaybeText = string | null | undefined;

export const upperCaseOrEmpty = (text: MaybeText) => (text ?? '').toUpperCase();
export const lowerCaseOrEmpty = (text: MaybeText) => (text ?? '').toLowerCase();
export const trimOrEmpty = (text: MaybeText) => (text ?? '').trim();
/**
 * What was typed into a form as it is sent: without the blanks around each text, so that blanks alone are no name. Not
 * for a field in which somebody still types.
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

/** A longer text ends with `end`. An emoji, which takes two characters, stays whole. */
export function truncateText(text: string, count: number, end: string): string {
  const letters = [...text];
  return letters.length > count ? letters.slice(0, count).join('') + end : text;
}

/** "1 day", "3 days". */
export const counted = (count: number, noun: string) => `${count} ${noun}${count === 1 ? '' : 's'}`;

const unevenParts = /[‘’“”]|\s\s|[^\S ]/;
/**
 * How texts are compared. Phones add a blank to a suggested word, and some write ’ or “ ” where others write ' or ".
 * Most texts have nothing of it, and a home has tens of thousands.
 */
export function normalizeText(text: MaybeText): string {
  const small = lowerCaseOrEmpty(text).trim();
  if (!unevenParts.test(small)) return small;
  return small.replace(/[‘’]/g, "'").replace(/[“”]/g, '"').replace(/\s+/g, ' ');
}

/** Whether what was typed stands in one of the texts. */
export function isFoundIn(search: string, ...texts: MaybeText[]): boolean {
  const normalizedSearch = normalizeText(search);
  return texts.some(text => normalizeText(text).includes(normalizedSearch));
}

/** As much of it as is known. */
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
