/*
 * Answers the store's questions about the session and its user. Most answers are read straight
 * from `state.store`, `state.session` or the backend's initial data. Only `pro-profile` is built
 * from two other answers, `user` and `me`, by merging them.
 */
import type { Me } from '@/backend';
import { meIn } from '@/state/household';
import { derive, type State, type StorePart } from '@/store';
import type { AuthUser } from './state';

/**
 * The list serves twice: its literal names make up the `Profile` type, and the same names are
 * copied at run time. `satisfies` rejects a name that `Me` lacks.
 */
const profileFields = [
  'firstName',
  'lastName',
  'personImage',
  'companyName',
  'companyImage',
  'website',
  'address',
  'mobilePhone',
  'officePhone',
  'referralLink',
  'professionName',
  'tagLine',
  'proReferralLink',
  'proReferralLinkPath',
] as const satisfies readonly (keyof Me)[];

/** The signed-in user, with fields from the initial data, such as a professional's company and pictures. */
export type Profile = Partial<AuthUser> & Partial<Pick<Me, (typeof profileFields)[number]>>;

declare module '@/store' {
  interface Subs {
    user: () => AuthUser | undefined;
    'anonymous?': () => boolean;
    'signed-out-by-backend?': () => boolean;
    'app-opened-count': () => number | undefined;
    'email-field-value': () => string | null | undefined;
    me: () => Me | null | undefined;
    'pro-profile': () => Profile;
    'my-orders-link': () => Me['ordersLink'] | undefined;
  }
}

/** Whether the user has no account. If `auth` lacks this field, the loaded user data (`me`) decides. */
export const isAnonymous = (state: State): boolean =>
  (state.store.auth?.user?.anonymous ?? meIn(state)?.anonymous) === true;

export const sessionSubs = {
  user: state => state.store.auth?.user,
  'anonymous?': isAnonymous,
  'signed-out-by-backend?': state => state.session.isEndedByBackend === true,
  'app-opened-count': state => state.store.appOpenedCount,
  'email-field-value': state => state.store.emailFieldValue,
  me: meIn,
  'pro-profile': derive(
    () => [['user'], ['me']],
    ([user, me]) => {
      // A field that is undefined in `me` is skipped, so it cannot hide the value from `user`. A
      // null is kept and does replace it.
      const known = me ? profileFields.filter(field => me[field] !== undefined) : [];
      return { ...user, ...Object.fromEntries(known.map(field => [field, me?.[field]])) };
    },
  ),
  'my-orders-link': state => meIn(state)?.ordersLink,
} satisfies StorePart['subs'];
