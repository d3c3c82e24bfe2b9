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
    // Perhaps for more of them, as somebody has left who had tapped for that.
    if (!readSub('query', 'notifications')?.loading) dispatch(['fetch-notifications']);
    // Who comes to see what is new would miss all that an earlier visit has left out.
    if (filters[readSub('updates-filter')].isNarrow) dispatch(['select-updates-filter', 'recent']);
  },
};

export const updatesRoutes = { updates: feed, 'updates-list': feed } satisfies Routes;
