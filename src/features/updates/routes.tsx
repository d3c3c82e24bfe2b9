import { logScreenView } from '@/device/analytics';
import type { Route, Routes } from '@/routes';
import { UpdatesScreen } from './UpdatesScreen';

const feed: Route = {
  screen: () => UpdatesScreen,
  header: 'UPDATES',
  onEnter: () => logScreenView('Updates List Screen'),
};

export const updatesRoutes = { updates: feed, 'updates-list': feed } satisfies Routes;
