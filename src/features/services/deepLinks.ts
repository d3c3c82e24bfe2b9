import type { VariablesFor } from '@/backend';
import { captureException } from '@/device/crash';
import { type DeepLink, subscribeToDeepLinks } from '@/device/deepLinks';
import { asUuid } from '@/lib/ids';
import { groupIn } from '@/state/household';
import { request } from '@/state/requests';
import { type AnyEvent, dispatch, type StorePart } from '@/store';

declare module '@/state' {
  interface SessionState {
    /**
     * The last link that opened the app. `isWaiting`: nobody was signed in, so the link opens after the next
     * sign-in.
     */
    branch?: { data: DeepLink; isWaiting?: true };
  }
}
declare module '@/store' {
  interface Events {
    'branch-subscribe': [];
    'branch-received': [DeepLink];
  }
  interface Effects {
    'deep-links': 'subscribe';
  }
}

export const deepLinkEvents = {
  'branch-subscribe': ({ state }) => {
    const { data, isWaiting } = state.session.branch ?? {};
    return {
      'deep-links': 'subscribe',
      dispatch: data && isWaiting ? ['branch-received', data] : undefined,
    };
  },
  'branch-received': ({ db, state }, link) => {
    if (state.session.authCheckFinished && !state.store.auth?.user) {
      db.session.branch = { data: link, isWaiting: true };
      return;
    }
    db.session.branch = { data: link };
    const { asset, group, 'referrer-id': referrerId, 'referral-type': referralType } = link.params ?? {};
    const isEmpty = Object.values(link).every(value => value === null);
    const events: AnyEvent[] = [];
    if (asset) events.push(['show-above', 'asset', { id: asUuid(asset), shouldFetch: true }]);
    else if (group) {
      const id = asUuid(group);
      events.push(['show-above', 'asset-group', { data: { id, name: groupIn(state, id)?.name } }]);
    }
    if (referrerId && referralType)
      events.push(
        request('mutation/user-referral-create', {
          key: 'user-referral-create',
          // `referralType` is not checked here, as the backend refuses unknown types.
          variables: { referrerId, referralType } as VariablesFor<'mutation/user-referral-create'>,
          // No error message: the user did not ask for this request, and it fails for users who open their
          // own link.
          isQuiet: true,
          success: () => dispatch(['refresh-professionals']),
          error: failure => captureException(failure),
        }),
      );
    return {
      'capture-crash-message': [
        isEmpty ? 'Empty branch bundle' : 'Non-empty branch bundle!',
        { extra: { bundle: link } },
      ],
      'dispatch-n': events,
    };
  },
} satisfies StorePart['events'];

export const deepLinkEffects = {
  'deep-links': () => subscribeToDeepLinks(link => dispatch(['branch-received', link])),
} satisfies StorePart['effects'];
