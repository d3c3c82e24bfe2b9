/**
 * Decodes percent escapes. A percent sign that starts no escape stays as it is: users write texts such as
 * "100% wool", on which decodeURIComponent would throw.
 */
export const decodeUri = (text: string) =>
  text.replace(/(%[0-9a-f]{2})+/gi, escapes => {
    try {
      return decodeURIComponent(escapes);
    } catch {
      return escapes;
    }
  });

/** The body of a data URI such as `data:,Paint%20code`, which is how notes are stored. */
export const decodeUriAfterComma = (text: string | null | undefined) =>
  text ? decodeUri(text.slice(text.indexOf(',') + 1)) : undefined;

/**
 * The text of a note, with a line break before each web address. An address inside another one gets no line
 * break ("https://a.example/http://b.example").
 *
 * The lookbehind is slow on phones. It comes last in the pattern, so that it runs only at web addresses, not
 * at each character. Otherwise a long note without spaces would take a second to open.
 */
export const formattedNoteText = (link: string | null | undefined) =>
  (decodeUriAfterComma(link) ?? '').replace(/(?=(https?|ftp):\/\/\S)(?<!:\/\/[^\s,;]*)/g, '\n');

export const dataUriOf = (text: string) => `data:,${encodeURIComponent(text)}`;

/** Links can come from other users, so scripts and files on the device must not be opened. */
export const isWebAddress = (link: string | null | undefined): link is string => /^https?:/i.test(link ?? '');

/**
 * Finds a web address in a text, without the punctuation after it. In "(see https://a.example)", the closing
 * bracket is not part of the address.
 */
export const addressInText =
  /\b((?:https?:\/\/|www\.)(?:\([^\s()]*\)|[^\s()])*(?:\([^\s()]*\)|[^\s.,;:!?()'"”’»>…—]))/i;

/**
 * Other apps may share a link with words before it ("Watch this: https://…"), or with an invisible character.
 * Then this returns the address alone. Any other text is returned unchanged.
 */
export function stripTextBeforeUrl(link: string): string {
  const address = addressInText.exec(link);
  return address && /[\s\p{Cf}]/u.test(link.charAt(address.index - 1)) ? address[0] : link;
}

export const ensureHttpsPrefix = (link: string | null | undefined) =>
  /^http/i.test(link ?? '') ? (link as string) : `https://${link ?? ''}`;
