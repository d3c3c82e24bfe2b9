/** The updates feed and the promotions. The feed comes with the initial data and lives there. */
import { type Notification, runQuery } from '@/backend';
import { offers } from '@/config';
import type { Id } from '@/lib/ids';
import { logger } from '@/lib/log';
import { meIn } from '@/state/household';
import { request } from '@/state/requests';
import { dispatch, type StorePart } from '@/store';

const log = logger('abodely-mobile.redesign.events');

declare module '@/store' {
  interface Events {
    /** Without a count the first 100, otherwise as many as are shown and some more. */
    'fetch-notifications': [{ loadedCount?: number | null; limit?: number }?];
    'update-notifications-after-fetch': [{ notifications: Notification[] | null | undefined }];
    /** The user has read it. */
    'update-notifications': [{ id: Notification['id'] }];
    'filter-updates-by-deleted-asset': [Id];
    'get-promos': [];
  }
  interface Effects {
    /** How many, from the newest. */
    'fetch-notifications-handler': number;
  }
  interface Subs {
    notifications: () => Notification[] | undefined;
    /** Those not read yet. */
    'notifications-count': () => number;
  }
}

export const updatesEvents = {
  'fetch-notifications': (_, { loadedCount, limit = 10 } = {}) => ({
    'fetch-notifications-handler': loadedCount == null ? 100 : loadedCount + limit,
  }),
  'update-notifications-after-fetch': ({ db }, { notifications }) => {
    const me = meIn(db);
    if (me && notifications) me.notifications = notifications;
  },
  'update-notifications': ({ db }, { id }) => {
    for (const notification of meIn(db)?.notifications ?? [])
      if (notification.id === id) notification.isRead = true;
  },
  'filter-updates-by-deleted-asset': ({ db }, asset) => {
    const me = meIn(db);
    if (me?.notifications) me.notifications = me.notifications.filter(({ asset: its }) => its?.id !== asset);
  },
  'get-promos': () => (offers.promos ? { dispatch: request('query/promos', { key: 'promos' }) } : undefined),
} satisfies StorePart['events'];

export const updatesEffects = {
  'fetch-notifications-handler': async limit => {
    try {
      const { me } = await runQuery('query/notifications', { limit });
      dispatch(['update-notifications-after-fetch', { notifications: me?.notifications }]);
    } catch (error) {
      log.info('Fetch notifications error ', error);
    }
  },
} satisfies StorePart['effects'];

export const updatesSubs = {
  notifications: state => meIn(state)?.notifications,
  'notifications-count': state =>
    meIn(state)?.notifications?.filter(notification => !notification.isRead).length ?? 0,
} satisfies StorePart['subs'];
