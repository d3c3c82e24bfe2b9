/**
 * Decodes escapes and leaves a percent sign that starts none as it is: names and notes are people's
 * own texts ("100% wool"), on which decodeURIComponent throws.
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

/** A note as it is shown: each address starts a line, but not one within another ("https://a.example/http://b.example"). */
export const formattedNoteText = (link: string | null | undefined) =>
  (decodeUriAfterComma(link) ?? '').replace(/(?<!:\/\/[^\s,;]*)(https?|ftp):\/\/\S/g, '\n$&');

export const dataUriOf = (text: string) => `data:,${encodeURIComponent(text)}`;

/** Links come from other people, too: scripts and files on the device are not opened. */
export const isWebAddress = (link: string | null | undefined): link is string => /^https?:/i.test(link ?? '');

/**
 * A web address in a text. The marks that end a sentence are no part of the address before them, nor is a bracket that
 * was opened before it.
 */
export const addressInText =
  /\b((?:https?:\/\/|www\.)(?:\([^\s()]*\)|[^\s()])*(?:\([^\s()]*\)|[^\s.,;:!?()'"”’»>…—]))/i;

/**
 * Share menus put words before a link ("Watch … on YouTube https://…"), or a mark that nobody sees: its address alone.
 * Any other text stays.
 */
export function stripTextBeforeUrl(link: string): string {
  const address = addressInText.exec(link);
  return address && /[\s\p{Cf}]/u.test(link.charAt(address.index - 1)) ? address[0] : link;
}

export const ensureHttpsPrefix = (link: string | null | undefined) =>
  /^http/i.test(link ?? '') ? (link as string) : `https://${link ?? ''}`;
