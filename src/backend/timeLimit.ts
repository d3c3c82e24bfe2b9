import type { DocumentNode } from 'graphql';

/** Milliseconds after which a request without an answer ends as `unanswered`. */
export const TIME_LIMIT_MS = 60_000;

/** Queries that ran out of time, with what their next try gets. */
const longerLimits = new WeakMap<DocumentNode, number>();

/**
 * Gives a query its time. One that runs out of it gets twice as much at its next try, or a large home would never
 * come over a slow link; it keeps that until it is quick again.
 */
export async function withAdaptiveTimeLimit<T>(
  query: DocumentNode,
  send: (timeLimit: number) => Promise<T>,
): Promise<T> {
  const limit = longerLimits.get(query) ?? TIME_LIMIT_MS;
  const began = Date.now();
  try {
    return await send(limit);
  } finally {
    const elapsed = Date.now() - began;
    if (elapsed >= limit) longerLimits.set(query, 2 * limit);
    else if (elapsed < TIME_LIMIT_MS) longerLimits.delete(query);
  }
}
