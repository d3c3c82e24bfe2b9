import { RequestFailure } from '@/backend';
import { type AnyEvent, dispatch } from '@/store';

/**
 * For the `catch` of a change. One that got no answer may have been made all the same: these loads ask the backend
 * how things stand. The failure goes on.
 */
export const reloadIfUnanswered =
  (...loads: AnyEvent[]) =>
  (error: unknown): never => {
    if (error instanceof RequestFailure && error.isNoAnswer) for (const load of loads) dispatch(load);
    throw error;
  };
