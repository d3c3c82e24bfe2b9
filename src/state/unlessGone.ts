import { RequestFailure } from '@/backend';
import { dispatch } from '@/store';

/**
 * For a request that removes something. Where that is gone already, by another phone or by a try whose answer was
 * lost, it is no error: there is just no answer.
 */
export async function unlessGone<T>(removal: Promise<T>): Promise<T | undefined> {
  try {
    return await removal;
  } catch (error) {
    if (!(error instanceof RequestFailure && error.isNotFound)) throw error;
    dispatch(['toggle-error-modal', null]);
  }
}
