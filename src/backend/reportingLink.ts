/*
 * Skips the errors that `isUnsent` accepts and sorts the others into offline, GraphQL errors and
 * remaining failures; the handler returns nothing, so Apollo hands the error on.
 */
import { CombinedGraphQLErrors } from '@apollo/client/errors';
import { ErrorLink } from '@apollo/client/link/error';
import { captureCrashMessage } from '@/device/crash';
import { isNetworkOnline } from '@/device/network';
import { logger } from '@/lib/log';
import { isUnsent } from './failure';
import { operationText } from './sessionLink';

const log = logger('abodely-mobile.redesign.net.graphql');

/** Reports failed requests to the log and to the crash reports, and passes the error on unchanged. */
export const reportingLink = new ErrorLink(({ error, operation }) => {
  if (isUnsent(error)) return;
  const errors = CombinedGraphQLErrors.is(error) ? error.errors : undefined;
  const extra = { errors, query: operationText(operation), variables: operation.variables };
  // This comes before the kind of error is considered, so a failure while offline writes no log
  // line, and any GraphQL errors appear only in `extra`.
  if (!isNetworkOnline()) {
    captureCrashMessage('Request failed due to offline status.', { extra });
  } else if (errors) {
    log.info('[ERROR] GraphQL API errors', { 'gql-errs': errors });
    captureCrashMessage('GraphQL API Errors', { extra });
  } else {
    log.info('[ERROR] GraphQL server network error', error);
    captureCrashMessage('API Server Error', { extra: { error } });
  }
});
