import type { Routes } from '@/routes';
import { HomeScreen } from './HomeScreen';
import { SummaryDetailsScreen, summaryDetailsTitle } from './summary/SummaryDetailsScreen';

export const homeRoutes = {
  home: { screen: () => HomeScreen },
  'summary-details': {
    screen: () => SummaryDetailsScreen,
    header: { title: params => summaryDetailsTitle(params) },
  },
} satisfies Routes;
