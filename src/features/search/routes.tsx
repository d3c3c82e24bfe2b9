import { logAnalyticsEvent } from '@/device/analytics';
import type { Routes } from '@/routes';
import { ContentsScreen } from './ContentsScreen';
import { contentLists } from './contentLists';
import { SearchScreen } from './SearchScreen';

export const searchRoutes = {
  files: {
    screen: () => SearchScreen,
    header: 'SEARCH',
    onEnter: () => logAnalyticsEvent('files_screen_openen'),
  },
  'files-contents': {
    screen: () => ContentsScreen,
    header: { title: ({ contentCategory }) => contentLists.get(contentCategory)?.header ?? '' },
  },
} satisfies Routes;
