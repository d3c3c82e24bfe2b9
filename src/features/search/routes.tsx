/*
 * Sets up the two search screens: the first logs an event when entered, and the second takes its
 * header from the list named by its `contentCategory` parameter.
 */
import { logAnalyticsEvent } from '@/device/analytics';
import type { Routes } from '@/routes';
import { ItemOrFileListScreen } from './ItemOrFileListScreen';
import { contentLists } from './itemOrFileLists';
import { SearchScreen } from './SearchScreen';

export const searchRoutes = {
  files: {
    screen: () => SearchScreen,
    header: 'SEARCH',
    onEnter: () => logAnalyticsEvent('files_screen_openen'),
  },
  'files-contents': {
    screen: () => ItemOrFileListScreen,
    header: { title: ({ contentCategory }) => contentLists.get(contentCategory)?.header ?? '' },
  },
} satisfies Routes;
