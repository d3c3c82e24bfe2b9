/*
 * Declares the help screen and the attribution screen that it links to, each with its header and
 * the screen view to log on entry.
 */
import { isRendoEdition } from '@/config';
import { logScreenView } from '@/device/analytics';
import type { Routes } from '@/routes';
import { AttributionScreen } from './AttributionScreen';
import { SupportScreen } from './SupportScreen';

export const supportRoutes = {
  support: {
    screen: () => SupportScreen,
    header: { title: 'HELP', accessibilityLabel: 'tab-navigator-help-button' },
    // Unlike the attribution screen, this one logs its view in one edition only.
    onEnter: () => {
      if (isRendoEdition) logScreenView('Help Menu');
    },
  },
  attribution: {
    screen: () => AttributionScreen,
    header: 'ATTRIBUTION',
    onEnter: () => logScreenView('Support -> Attribution Screen'),
  },
} satisfies Routes;
