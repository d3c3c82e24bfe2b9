import { logAnalyticsEvent } from '@/device/analytics';
import type { Routes } from '@/routes';
import { ContentListScreen } from './ContentListScreen';
import { contentLists } from './contentLists';
import { SearchScreen } from './SearchScreen';

export const searchRoutes = {
  files: {
    screen: () => SearchScreen,
    header: 'SEARCH',
    onEnter: () => logAnalyticsEvent('files_screen_openen'),
  },
  'files-contents': {
    screen: () => ContentListScreen,
    header: { title: ({ contentCategory }) => contentLists.get(contentCategory)?.header ?? '' },
  },
} satisfies Routes;
