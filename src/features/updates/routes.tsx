import { logScreenView } from '@/device/analytics';
import type { Route, Routes } from '@/routes';
import { dispatch, readSub } from '@/store';
import { filters } from './feed';
import { UpdatesScreen } from './UpdatesScreen';

const feed: Route = {
  screen: () => UpdatesScreen,
  header: 'UPDATES',
  onEnter: () => {
    logScreenView('Updates List Screen');
    // If the user taps SHOW MORE UPDATES, leaves the screen and comes back, the query for more updates may
    // still be running. Don't replace it with this query, which loads fewer updates.
    if (!readSub('query', 'notifications')?.loading) dispatch(['fetch-notifications']);
    // Reset a narrow filter from an earlier visit, as it would hide new updates of other types.
    if (filters[readSub('updates-filter')].isNarrow) dispatch(['select-updates-filter', 'recent']);
  },
};

export const updatesRoutes = { updates: feed, 'updates-list': feed } satisfies Routes;
