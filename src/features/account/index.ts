import { isProfessional } from '@/features/professionals/profile';
import { meIn } from '@/state/household';
import { request } from '@/state/requests';
import { answerIn } from '@/state/shared';
import type { StorePart } from '@/store';
import { changeUser, type SavedUser } from './lists';

declare module '@/state' {
  interface SessionState {
    /** From the deletion until the user leaves the good-bye. */
    isAccountDeleted?: boolean;
  }
}
declare module '@/store' {
  interface Events {
    'get-account': [];
    /** Asks again for an account that was loaded before: it may have changed on another device. */
    'refresh-account': [];
    'user-saved': [SavedUser];
    /** The backend has confirmed it, or knows the user no more after a deletion without an answer. */
    'account-deleted': [];
    'good-bye-left': [];
  }
}

const accountEvents = {
  'get-account': () => ({ dispatch: request('query/account', { key: 'account' }) }),
  'refresh-account': ({ state }) =>
    answerIn(state, 'account')?.data ? { dispatch: ['get-account'] } : undefined,
  'user-saved': ({ db }, saved) => {
    changeUser(db, saved);
    const user = db.store.auth?.user;
    return {
      dispatch: isProfessional(meIn(db) ?? {}) ? ['refresh-professionals'] : undefined,
      'store-to-async-storage': user && { auth: { user: { ...user } } },
    };
  },
  'account-deleted': ({ db }) => {
    db.session.isAccountDeleted = true;
    // Signing out keeps these for the user's return.
    const forgotten = { selectedProperty: null, selectedPropertyUserId: null, emailFieldValue: null };
    Object.assign(db.store, forgotten);
    return { 'store-to-async-storage': forgotten, dispatch: ['logout'] };
  },
  'good-bye-left': ({ db }) => {
    db.session.isAccountDeleted = false;
  },
} satisfies StorePart['events'];

export const accountPart = { events: accountEvents } satisfies StorePart;
