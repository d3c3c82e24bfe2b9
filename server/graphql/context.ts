import { Refusal } from '../refusal';
import type { Account } from '../store';

export interface Context {
  account: Account;
  /** Then `strict.ts` has a say. */
  isApp: boolean;
  /** This backend as the caller addresses it, for links in answers. */
  base: string;
}

/** Stored links to own files have no host. */
export const absolute = (link: string | null | undefined, { base }: Context) =>
  link?.startsWith('/') ? base + link : (link ?? null);

/** The error as the app reads it: with `data.status` beside the message. */
export function formatError(error: {
  message: string;
  originalError?: unknown;
  path?: unknown;
  locations?: unknown;
}) {
  const { message, path, locations } = error;
  const cause = error.originalError;
  if (cause instanceof Refusal) return { message, path, data: { status: cause.status } };
  if (!cause) return { message, path, locations, data: { status: 400 } };
  console.error(cause);
  return { message: 'Something went wrong on our side.', path, data: { status: 500 } };
}
