const emailAddress = /^[\w+.!#$%&'*/=?^`{|}~-]+@([a-z0-9-]+\.)+[a-z0-9]{2,63}$/i;

/** Without what comes along when an address is pasted: marks that nobody sees, and the full stop of its sentence. */
export const cleanPastedEmail = (text: string): string =>
  text.replace(/\p{Cf}/gu, '').replace(/[\s.,;]+$/, '');

/**
 * The address to send for what was typed; undefined when it holds none. Also takes the form that mail programs
 * copy: `Ann Lee <ann@example.com>`.
 */
export function checkedEmail(text: string | null | undefined): string | undefined {
  const clean = cleanPastedEmail(text ?? '');
  const address = ([...clean.matchAll(/<([^<>]*)>/g)].at(-1)?.[1] ?? clean).trim();
  return emailAddress.test(address) ? address : undefined;
}

export const isValidEmail = (text: string | null | undefined): boolean => checkedEmail(text) !== undefined;
