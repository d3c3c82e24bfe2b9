/*
 * Connects the sign-in screens to the router, logs visits to them, and tells the store when the
 * form opens and closes.
 */
import { logScreenView } from '@/device/analytics';
import type { Routes } from '@/routes';
import { dispatch } from '@/store';
import { HaveAccountScreen } from './HaveAccountScreen';
import { SignInScreen } from './SignInScreen';

export const signInRoutes = {
  'select-sign-in-type': {
    screen: () => HaveAccountScreen,
    onEnter: () => logScreenView('Sign In Or Create Account'),
  },
  signin: {
    screen: () => SignInScreen,
    // With `setSignUp`, the form starts as 'Create Account', otherwise as 'Log In'.
    onEnter: ({ setSignUp }) => {
      logScreenView('Sign In');
      dispatch(['signin-opened', setSignUp ? 'Create Account' : 'Log In']);
      return () => dispatch(['signin-closed']);
    },
  },
} satisfies Routes;
