/*
 * Maps the route names of the onboarding to their screens, headers and the analytics calls made on
 * entry. Other screens navigate by these names, so renaming a key means changing the callers too.
 */
import { isRendoEdition } from '@/config';
import { logScreenView } from '@/device/analytics';
import { type Routes, resetToHome, resetToRoutes } from '@/routes';
import { CloseButton } from '@/ui';
import { NewPropertyScreen } from './NewPropertyScreen';
import { TutorialScreen } from './TutorialScreen';
import { WelcomeScreen } from './WelcomeScreen';
import { ZipCodeScreen } from './ZipCodeScreen';

export const onboardingRoutes = {
  'first-launch-tutorial': {
    screen: () => TutorialScreen,
    // In the Rendo edition this view is logged in addition to the one that the tutorial logs for
    // each slide.
    onEnter: () => {
      if (isRendoEdition) logScreenView('First Launch Tutorial Carousel');
    },
  },
  welcome: { screen: () => WelcomeScreen, onEnter: () => logScreenView('Welcome Screen') },
  'welcome-zipcode': {
    // Closing returns to the welcome screen, whereas the form below closes towards home.
    screen: () => ZipCodeScreen,
    header: {
      title: 'CREATE YOUR PROPERTY',
      right: <CloseButton accessibilityLabel="add-item-close" onPress={() => resetToRoutes(['welcome'])} />,
    },
  },
  'property-create': {
    screen: () => NewPropertyScreen,
    header: {
      title: 'CREATE YOUR PROPERTY',
      // If the user has no home yet, this leads to the welcome screen.
      right: <CloseButton accessibilityLabel="new-create-property-close" onPress={resetToHome} />,
    },
  },
} satisfies Routes;
