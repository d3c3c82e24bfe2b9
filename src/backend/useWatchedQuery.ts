import type { DocumentNode } from 'graphql';
import { useEffect, useState } from 'react';
import { addCrashBreadcrumb } from '@/device/crash';
import { graphqlClient, onClientReplaced } from './client';
import { failureOf, type RequestFailure } from './failure';
import { documentSource } from './graphql';
import type { Answer } from './types';

export interface WatchedQuery<D> {
  data?: Answer<D>;
  error?: RequestFailure;
  loading: boolean;
  refetch: () => void;
}

/**
 * Asks when the screen opens and follows the answer afterwards: a mutation that changes it shows here. For
 * the few things that are kept under one id everywhere, such as the signed-in user's account.
 */
export function useWatchedQuery<D extends DocumentNode>(document: D): WatchedQuery<D> {
  const [state, setState] = useState<WatchedQuery<D>>({ loading: true, refetch: () => {} });

  useEffect(() => {
    const query = documentSource(document);
    addCrashBreadcrumb({ message: 'Watching query', category: 'GraphQL', data: { query } });
    const watch = graphqlClient().watchQuery({
      query: document,
      fetchPolicy: 'cache-and-network',
      errorPolicy: 'all',
      context: { document },
    });
    const refetch = () => {
      // A failure arrives like every other result.
      watch.refetch().catch(() => {});
    };
    const subscription = watch.subscribe(({ data, error, loading }) =>
      setState({
        data: data as Answer<D> | undefined,
        error: error && failureOf(error),
        loading,
        refetch,
      }),
    );
    // Whoever signs in next has a client of their own; the last answer stays until the screen goes.
    const stopListening = onClientReplaced(() => subscription.unsubscribe());
    return () => {
      stopListening();
      subscription.unsubscribe();
    };
  }, [document]);
  return state;
}
