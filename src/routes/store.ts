import type { NavigationAction } from '@react-navigation/native';
import type { StorePart } from '@/store';
import { navigateToRoute, pushUnlessOnTop, resetToRoutes } from './navigation';
import type { Destination, RouteName } from './params';

declare module '@/store' {
  interface Events {
    'navigate-to': Destination;
    /**
     * Opens a screen above all others. Use this for notifications and links: they must not close a
     * half-filled form below.
     */
    'show-above': Destination;
    /** Reports that an action has changed which screens are open. Only analytics use this event. */
    navigation: [action: NavigationAction];
  }
  interface Effects {
    'navigate-to': Destination;
    'show-above': Destination;
    /** Closes all screens and opens the given ones, the last one on top. */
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
