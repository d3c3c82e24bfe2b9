const directionMarks = /[\u202A\u202B\u202C\u200E\u200F]/g;
const emailAddress = /^[\w+.!#$%&'*/=?^`{|}~-]+@([a-z0-9-]+\.)+[a-z0-9]{2,63}$/i;

/** Also takes the form that mail programs copy: `Ann Lee <ann@example.com>`. */
export function isValidEmail(text: string | null | undefined): boolean {
  const clean = (text ?? '').replace(directionMarks, '');
  const address = [...clean.matchAll(/<([^<>]*)>/g)].at(-1)?.[1] ?? clean;
  return emailAddress.test(address.trim());
}
