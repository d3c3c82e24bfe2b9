/*
 * Registers an item's screen and the screen for moving it under their route names. Entering
 * `asset` sends its events in a fixed order, ending with the one that marks the item as latest
 * viewed.
 */
import type { Routes } from '@/routes';
import { request } from '@/state/requests';
import { dispatch, readSub } from '@/store';
import { CloseButton } from '@/ui';
import { ItemScreen } from './ItemScreen';
import { MoveItemScreen } from './move/MoveItemScreen';

export const itemDetailRoutes = {
  asset: {
    screen: () => ItemScreen,
    onEnter: ({ id, shouldFetch }) => {
      // Without `shouldFetch`, entering the route does not load the item.
      if (shouldFetch) dispatch(['get-asset', { id }]);
      dispatch(['segment', 'track', 'Asset Page Viewed']);
      // Once per launch, loads how long the backend needs to identify an item.
      if (!readSub('query', 'system-status'))
        dispatch(request('query/system-status', { key: 'system-status' }));
      dispatch(['set-latest-viewed-asset', id]);
    },
  },
  'asset-edit-parent': {
    screen: () => MoveItemScreen,
    header: { title: 'ADD TO', right: <CloseButton accessibilityLabel="add-anything-close" /> },
  },
} satisfies Routes;
