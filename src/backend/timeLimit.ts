import type { DocumentNode } from 'graphql';

/** Milliseconds after which a request without an answer ends as `unanswered`. */
export const TIME_LIMIT_MS = 60_000;

/** Queries that timed out, with the time limit for their next attempt. */
const longerLimits = new WeakMap<DocumentNode, number>();

/**
 * Runs a query with a time limit. Each timeout doubles the limit for this query, so that a large home can be
 * loaded over a slow connection. Once the query takes less than `TIME_LIMIT_MS`, the normal limit is back.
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
