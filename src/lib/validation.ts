const emailAddress = /^[\w+.!#$%&'*/=?^`{|}~-]+@([a-z0-9-]+\.)+[a-z0-9]{2,63}$/i;

/** Removes what is often copied along with an e-mail address: invisible characters and final punctuation. */
export const cleanPastedEmail = (text: string): string =>
  text.replace(/\p{Cf}/gu, '').replace(/[\s.,;]+$/, '');

/**
 * Extracts the e-mail address from what the user typed; undefined if there is no valid one. Also accepts the
 * form that e-mail programs copy: `Ann Lee <ann@example.com>`.
 */
export function checkedEmail(text: string | null | undefined): string | undefined {
  const clean = cleanPastedEmail(text ?? '');
  const address = ([...clean.matchAll(/<([^<>]*)>/g)].at(-1)?.[1] ?? clean).trim();
  return emailAddress.test(address) ? address : undefined;
}

export const isValidEmail = (text: string | null | undefined): boolean => checkedEmail(text) !== undefined;
