import { isProfessional } from '@/features/professionals/profile';
import { meIn } from '@/state/household';
import { request } from '@/state/requests';
import { answerIn } from '@/state/shared';
import type { StorePart } from '@/store';
import { changeUser, type SavedUser } from './lists';

declare module '@/state' {
  interface SessionState {
    /** True from the deletion until the user leaves the good-bye screen. */
    isAccountDeleted?: boolean;
  }
}
declare module '@/store' {
  interface Events {
    'get-account': [];
    /** Reloads the account if it was loaded before, as it may have changed on another device. */
    'refresh-account': [];
    'user-saved': [SavedUser];
    /**
     * Dispatched once the account is deleted. If the answer to the deletion gets lost, this happens when the
     * backend refuses the user's session.
     */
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
    // A normal sign-out keeps these values for the next sign-in. After a deletion they are erased.
    const forgotten = { selectedProperty: null, selectedPropertyUserId: null, emailFieldValue: null };
    Object.assign(db.store, forgotten);
    return { 'store-to-async-storage': forgotten, dispatch: ['logout'] };
  },
  'good-bye-left': ({ db }) => {
    db.session.isAccountDeleted = false;
  },
} satisfies StorePart['events'];

export const accountPart = { events: accountEvents } satisfies StorePart;
