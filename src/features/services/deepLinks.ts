import { type DeepLink, subscribeToDeepLinks } from '@/device/deepLinks';
import { asId } from '@/lib/ids';
import {
  type AnyEvent,
  dispatch,
  type EffectHandlers,
  type Handlers,
  type State,
  type SubHandlers,
} from '@/store';

declare module '@/state' {
  interface SessionState {
    /** The link that opened the app last. */
    branch?: { data: DeepLink };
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
  interface Subs {
    branch: () => DeepLink | undefined;
  }
}

interface NamedGroup {
  id: string;
  name: string;
}
const loadedGroups = (state: State): NamedGroup[] => {
  const answer = state.data.queries['asset-groups']?.data as
    | { property?: { assetGroups?: NamedGroup[] } }
    | undefined;
  return answer?.property?.assetGroups ?? [];
};

export const deepLinkEvents: Handlers<'branch-subscribe' | 'branch-received'> = {
  'branch-subscribe': () => ({ 'deep-links': 'subscribe' }),
  'branch-received': ({ db, state }, link) => {
    db.session.branch = { data: link };
    const { asset, group } = link.params ?? {};
    const isEmpty = Object.values(link).every(value => value === null);
    const events: AnyEvent[] = [];
    if (asset) events.push(['navigate-to', 'asset', { id: asId(asset), shouldFetch: true }]);
    else if (group) {
      const name = loadedGroups(state).find(({ id }) => id === group)?.name;
      events.push(['navigate-to', 'asset-group', { data: { id: asId(group), name } }]);
    }
    return {
      'capture-crash-message': [
        isEmpty ? 'Empty branch bundle' : 'Non-empty branch bundle!',
        { extra: { bundle: link } },
      ],
      'dispatch-n': events,
    };
  },
};

export const deepLinkEffects: EffectHandlers<'deep-links'> = {
  'deep-links': () => subscribeToDeepLinks(link => dispatch(['branch-received', link])),
};

export const deepLinkSubs: SubHandlers<'branch'> = { branch: state => state.session.branch?.data };
