import { redact } from './redact';

const levels = ['trace', 'debug', 'info', 'warn', 'error', 'fatal', 'report'] as const;
export type LogLevel = (typeof levels)[number];

let minimum: LogLevel = 'debug';
export const setLogLevel = (level: LogLevel): void => {
  minimum = level;
};
export const isLogLevelEnabled = (level: LogLevel): boolean =>
  levels.indexOf(level) >= levels.indexOf(minimum);

/**
 * Creates the log of one module, as in `logger('abodely-mobile.navigation')`. Its functions, such as
 * `log.info('Logged in', user)`, write all arguments with spaces between them, add the stack and the cause of
 * each Error, and hide secrets.
 */
export function logger(module: string): Record<LogLevel, (...parts: unknown[]) => void> {
  const at = (level: LogLevel) => {
    // console.warn is not used: release builds silence it because of the libraries' warnings.
    const write = levels.indexOf(level) >= levels.indexOf('error') ? console.error : console.log;
    return (...parts: unknown[]) => {
      if (isLogLevelEnabled(level)) write(`${level.toUpperCase()} [${module}] - ${textOf(parts)}`);
    };
  };
  return Object.fromEntries(levels.map(level => [level, at(level)])) as ReturnType<typeof logger>;
}

function textOf(parts: unknown[]): string {
  const errors = parts.filter(part => part instanceof Error);
  const text = parts.map(part => (part instanceof Error ? part.message : printed(part))).join(' ');
  return [text, ...errors.flatMap(traceOf)].map(redact).join('\n');
}

function traceOf({ stack, cause }: Error): (string | undefined)[] {
  if (cause === undefined) return [stack];
  return [stack, `Caused by: ${cause instanceof Error ? cause.message : printed(cause)}`];
}

function printed(part: unknown): string {
  if (part === null || part === undefined) return 'nil';
  if (typeof part !== 'object') return String(part);
  return JSON.stringify(redact(part)) ?? String(part);
}
