type MaybeText = string | null | undefined;

export const upperCaseOrEmpty = (text: MaybeText) => (text ?? '').toUpperCase();
export const lowerCaseOrEmpty = (text: MaybeText) => (text ?? '').toLowerCase();
export const trimOrEmpty = (text: MaybeText) => (text ?? '').trim();
export const digitsOnly = (text: string) => text.replace(/[^0-9]/g, '');

export function parseJsonOrNil(text: MaybeText): unknown {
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
