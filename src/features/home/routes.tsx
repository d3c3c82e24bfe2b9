/*
 * Maps the route names of the home feature to their screens, headers and entry effects.
 * `satisfies` checks the map against `Routes` but keeps its exact keys in the type.
 */
import { logAnalyticsEvent } from '@/device/analytics';
import type { Routes } from '@/routes';
import { AccountBenefitsScreen } from './AccountBenefitsScreen';
import { HomeScreen } from './HomeScreen';
import { SummaryDetailsScreen, summaryDetailsTitle } from './summary/SummaryDetailsScreen';

export const homeRoutes = {
  home: { screen: () => HomeScreen },
  'summary-details': {
    screen: () => SummaryDetailsScreen,
    header: { title: params => summaryDetailsTitle(params) },
  },
  'save-to-cloud': {
    screen: () => AccountBenefitsScreen,
    header: 'SAVE TO THE CLOUD',
    onEnter: () => logAnalyticsEvent('save_to_cloud'),
  },
} satisfies Routes;
