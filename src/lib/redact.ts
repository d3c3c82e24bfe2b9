/**
 * Keeps secrets out of everything that is written or sent for people to read: log lines, state diffs,
 * breadcrumbs, crash reports.
 */
export const HIDDEN = '<...>';

/**
 * Values of fields with these names are hidden. `auth` and `keystore` contain little but secrets, and the
 * `body` of a sign-in request or answer contains a password or tokens.
 */
const secretName =
  /^(auth|body)$|keystore|pass(word|code|phrase)|token|secret|credential|authorization|cookie|api-?key|dsn/i;

/** Booleans and absent values are never secret. */
const mayBeSecret = (value: unknown) => value !== null && value !== undefined && typeof value !== 'boolean';

/** Replaces every secret in the value. Returns the same object if it contains none. */
export function redact<T>(value: T): T {
  return walk(value, new Set()) as T;
}

function walk(value: unknown, ancestors: Set<object>): unknown {
  if (typeof value === 'string') return redactText(value);
  if (value === null || typeof value !== 'object') return value;
  if (ancestors.has(value)) return '<circular>';
  const isArray = Array.isArray(value);
  const prototype = Object.getPrototypeOf(value);
  if (!isArray && prototype !== Object.prototype && prototype !== null) return value;

  ancestors.add(value);
  let changed = false;
  const entries = Object.entries(value).map(([key, v]) => {
    const next = !isArray && secretName.test(key) && mayBeSecret(v) ? HIDDEN : walk(v, ancestors);
    changed ||= next !== v;
    return [key, next] as const;
  });
  ancestors.delete(value);
  if (!changed) return value;
  return isArray ? entries.map(([, v]) => v) : Object.fromEntries(entries);
}

/**
 * Replaces secrets inside a text: authorization headers, JSON Web Tokens, and fields such as `password` in
 * web addresses, forms and JSON.
 */
function redactText(text: string): string {
  return text
    .replace(/\b(Bearer|Basic) +[\w.~+/=-]+/gi, `$1 ${HIDDEN}`)
    .replace(/\beyJ[\w-]+\.[\w-]+\.[\w-]*/g, HIDDEN)
    .replace(/([?&\s](?:[\w-]*(?:password|token|secret)|key)=)[^&\s]+/gi, `$1${HIDDEN}`)
    .replace(/("[\w-]*(?:password|token|secret)"\s*:\s*)"(?:[^"\\]|\\.)*"/gi, `$1"${HIDDEN}"`);
}

/**
 * Returns the event in a form that may be logged. If an argument contains a secret, only the event's id
 * remains.
 */
export function redactEvent(event: readonly unknown[]): readonly unknown[] {
  const [id, ...args] = event;
  const names = [id, ...args.filter(Array.isArray).flat()].filter(name => typeof name === 'string');
  const isSecret =
    (names.some(name => secretName.test(name)) && args.some(mayBeSecret)) || redact(args) !== args;
  return isSecret ? [id, HIDDEN] : event;
}
