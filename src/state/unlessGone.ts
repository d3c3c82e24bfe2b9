import { RequestFailure } from '@/backend';
import { dispatch } from '@/store';

/**
 * For a request that removes something, or looks into it. Where that is gone already, by another phone or by a try
 * whose answer was lost, it is no error: there is just no answer.
 */
export async function unlessGone<T>(request: Promise<T>): Promise<T | undefined> {
  try {
    return await request;
  } catch (error) {
    if (!(error instanceof RequestFailure && error.isNotFound)) throw error;
    dispatch(['toggle-error-modal', null]);
  }
}
