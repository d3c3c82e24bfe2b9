import type { DocumentNode } from 'graphql';

/** Milliseconds after which a request without an answer ends as `unanswered`. */
export const TIME_LIMIT_MS = 60_000;

/** Queries that timed out, with the time limit for their next attempt. */
const longerLimits = new WeakMap<DocumentNode, number>();

/**
 * Runs a query with a time limit. If the query times out, its next attempt gets twice as long, so that
 * a large home can be loaded over a slow connection. The longer limit stays until the query is
 * answered within the normal one.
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
