import type { Routes } from '@/routes';
import { request } from '@/state/requests';
import { dispatch, readSub } from '@/store';
import { ItemScreen } from './ItemScreen';

export const itemDetailRoutes = {
  asset: {
    screen: () => ItemScreen,
    onEnter: ({ id, shouldFetch }) => {
      if (shouldFetch) dispatch(['get-asset', { id }]);
      dispatch(['segment', 'track', 'Asset Page Viewed']);
      // How long an identification takes; asked once per launch.
      if (!readSub('query', 'system-status'))
        dispatch(request('query/system-status', { key: 'system-status' }));
      dispatch(['set-latest-viewed-asset', id]);
    },
  },
} satisfies Routes;
