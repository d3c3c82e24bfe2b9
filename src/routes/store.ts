import type { NavigationAction } from '@react-navigation/native';
import type { StorePart } from '@/store';
import { navigateToRoute, pushUnlessOnTop, resetToRoutes } from './navigation';
import type { Destination, RouteName } from './params';

declare module '@/store' {
  interface Events {
    'navigate-to': Destination;
    /** For notifications and links: closes nothing. */
    'show-above': Destination;
    /** Happened: the action that changed what is shown. Changes nothing; analytics listen. */
    navigation: [action: NavigationAction];
  }
  interface Effects {
    'navigate-to': Destination;
    'show-above': Destination;
    /** Closes everything and shows these, the last one on top. */
    'reset-to-routes': readonly Destination[];
  }
}

export const routesPart = {
  events: {
    'navigate-to': (_, ...destination) => ({ 'navigate-to': destination }),
    'show-above': (_, ...destination) => ({ 'show-above': destination }),
    navigation: () => {},
  },
  effects: {
    'navigate-to': ([name, params]) => navigateToRoute<RouteName>(name, params as never),
    'show-above': ([name, params]) => pushUnlessOnTop<RouteName>(name, params as never),
    'reset-to-routes': routes => resetToRoutes(...routes),
  },
} satisfies StorePart;
