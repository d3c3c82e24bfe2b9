/**
 * Reads and writes extensible data notation (EDN), the text format in which the app stores its data: maps
 * with keyword keys, vectors, texts, numbers, booleans and nil. Keywords are read as texts without their
 * colon.
 */
const KEYWORD = /^[A-Za-z_][\w.+*!?-]*(\/[A-Za-z_][\w.+*!?-]*)?$/;

export function writeEdn(value: unknown): string {
  if (typeof value === 'string') return JSON.stringify(value);
  if (typeof value === 'boolean') return String(value);
  if (typeof value === 'number' && Number.isFinite(value)) return String(value);
  if (Array.isArray(value)) return `[${value.map(writeEdn).join(' ')}]`;
  if (value === null || typeof value !== 'object') return 'nil';
  const entries = Object.entries(value).filter(([, v]) => v !== undefined);
  return `{${entries.map(([k, v]) => `${KEYWORD.test(k) ? `:${k}` : JSON.stringify(k)} ${writeEdn(v)}`).join(', ')}}`;
}

const TOKEN = /#\{|#_|[()[\]{}]|"[^"\\]*(?:\\.[^"\\]*)*"|[^\s,()[\]{}";]+/sy;
const SPACE = /[\s,]*(?:;[^\n]*[\s,]*)*/y;
const NUMBER = /^[-+]?\d+(\.\d*)?([eE][-+]?\d+)?[MN]?$/;
const UUID = /^[\da-f]{8}(-[\da-f]{4}){3}-[\da-f]{12}$/i;
const CLOSING = { '{': '}', '#{': '}', '[': ']', '(': ')' } as const;
const ESCAPED: Record<string, string> = { t: '\t', r: '\r', n: '\n', b: '\b', f: '\f', '\\': '\\', '"': '"' };

/** Reads the first value in the text. Throws a SyntaxError if that value is missing or malformed. */
export function readEdn(text: string): unknown {
  let at = 0;
  const fail = (problem: string) => new SyntaxError(`EDN: ${problem} at ${at}`);

  const nextToken = (): string => {
    SPACE.lastIndex = at;
    SPACE.exec(text);
    TOKEN.lastIndex = SPACE.lastIndex;
    const token = TOKEN.exec(text)?.[0];
    if (token === undefined) throw fail('no value');
    at = TOKEN.lastIndex;
    return token;
  };

  const readUntil = (end: string): unknown[] => {
    const values: unknown[] = [];
    for (let token = nextToken(); token !== end; token = nextToken()) {
      if (token === '#_') readValue(nextToken());
      else values.push(readValue(token));
    }
    return values;
  };

  const readValue = (token: string): unknown => {
    switch (token) {
      case 'nil':
        return null;
      case 'true':
        return true;
      case 'false':
        return false;
      case '#_':
        readValue(nextToken());
        return readValue(nextToken());
      case '{': {
        const parts = readUntil('}');
        if (parts.length % 2) throw fail('a key without a value');
        const entries: [string, unknown][] = [];
        for (let i = 0; i < parts.length; i += 2) entries.push([String(parts[i]), parts[i + 1]]);
        return Object.fromEntries(entries);
      }
      case '[':
      case '(':
      case '#{':
        return readUntil(CLOSING[token]);
      case '#inst':
      case '#uuid':
        return readTagged(token, readValue(nextToken()));
    }
    if (token[0] === '"') return readText(token);
    if (token[0] === ':' && token.length > 1) return token.slice(1);
    if (NUMBER.test(token)) return Number.parseFloat(token);
    throw fail(`unexpected ${token.slice(0, 20)}`);
  };

  const readText = (token: string): string =>
    token.slice(1, -1).replace(/\\(u[\da-fA-F]{4}|.)/gs, (_, escaped: string) => {
      if (escaped.length > 1) return String.fromCharCode(Number.parseInt(escaped.slice(1), 16));
      const char = ESCAPED[escaped];
      if (char === undefined) throw fail(`unknown escape ${escaped}`);
      return char;
    });

  /** Dates and uuids become texts, as everywhere in the app. */
  const readTagged = (tag: '#inst' | '#uuid', value: unknown): string => {
    if (typeof value === 'string') {
      if (tag === '#uuid' && UUID.test(value)) return value;
      if (tag === '#inst' && !Number.isNaN(Date.parse(value))) return new Date(value).toISOString();
    }
    throw fail(`wrong ${tag}`);
  };

  return readValue(nextToken());
}
