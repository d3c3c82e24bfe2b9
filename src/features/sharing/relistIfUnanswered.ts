import { RequestFailure } from '@/backend';
import { dispatch } from '@/store';

/** An offer whose answer was lost may have gone out. Its owner must find it with the home, to take it back. */
export async function relistIfUnanswered<T>(offer: Promise<T>): Promise<T> {
  try {
    return await offer;
  } catch (error) {
    if (error instanceof RequestFailure && error.isNoAnswer) dispatch(['get-properties']);
    throw error;
  }
}
