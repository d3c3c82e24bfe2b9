/** The updates feed and the promotions. The feed is part of the user's data (`me`), which loads at launch. */
import type { Notification } from '@/backend';
import { offers } from '@/config';
import type { Id } from '@/lib/ids';
import { meIn } from '@/state/household';
import { request } from '@/state/requests';
import { showRequestFailure } from '@/state/showRequestFailure';
import { dispatch, type StorePart } from '@/store';
import type { UpdatesFilter } from './feed';

declare module '@/state' {
  interface SessionState {
    updatesFilter?: UpdatesFilter;
  }
}
declare module '@/store' {
  interface Events {
    /**
     * Without `loadedCount`, reloads the feed. `loadedCount` is the number of updates that are loaded: if it
     * is given, `limit` more are loaded.
     */
    'fetch-notifications': [{ loadedCount?: number | null; limit?: number }?];
    'update-notifications-after-fetch': [{ notifications: Notification[] | null | undefined }];
    /** Marks one update as read. */
    'update-notifications': [{ id: Notification['id'] }];
    'filter-updates-by-deleted-asset': [Id];
    'select-updates-filter': [UpdatesFilter];
    'get-promos': [];
  }
  interface Subs {
    notifications: () => Notification[] | undefined;
    /** The number of unread updates. */
    'notifications-count': () => number;
    'updates-filter': () => UpdatesFilter;
  }
}

export const notificationEvents = {
  'fetch-notifications': ({ state }, { loadedCount, limit = 10 } = {}) => ({
    dispatch: request('query/notifications', {
      key: 'notifications',
      variables: {
        limit:
          loadedCount == null ? Math.max(100, meIn(state)?.notifications?.length ?? 0) : loadedCount + limit,
      },
      success: ({ me }) =>
        dispatch(['update-notifications-after-fetch', { notifications: me?.notifications }]),
      refetchIfChanged: true,
      // Without `loadedCount`, the app reloads the feed by itself. Such a reload shows no errors, and is
      // repeated until there is a connection.
      untilAnswered: loadedCount == null,
      isQuiet: loadedCount == null,
      error: loadedCount == null ? undefined : showRequestFailure('More updates could not be loaded.'),
    }),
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
  'select-updates-filter': ({ db }, filter) => {
    db.session.updatesFilter = filter;
  },
  'get-promos': () => (offers.promos ? { dispatch: request('query/promos', { key: 'promos' }) } : undefined),
} satisfies StorePart['events'];

export const notificationSubs = {
  'updates-filter': state => state.session.updatesFilter ?? 'recent',
  notifications: state => meIn(state)?.notifications,
  'notifications-count': state =>
    meIn(state)?.notifications?.filter(notification => !notification.isRead).length ?? 0,
} satisfies StorePart['subs'];
