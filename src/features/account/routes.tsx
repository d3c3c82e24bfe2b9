/*
 * Ties the account route names to their screens. The `account` entry also has a header button that
 * leads to `account-edit`, and it dispatches a refresh whenever its `onEnter` is called.
 */
import { navigateToRoute, type Routes } from '@/routes';
import { dispatch } from '@/store';
import { IconButton } from '@/ui';
import { AccountDeletedScreen } from './AccountDeletedScreen';
import { AccountDeleteScreen } from './AccountDeleteScreen';
import { AccountEditScreen } from './AccountEditScreen';
import { AccountScreen } from './AccountScreen';
import { AccountCreateScreen } from './create/AccountCreateScreen';

export const accountRoutes = {
  account: {
    // A function that returns the component, so `AccountScreen` is read when the function is
    // called and not while this table is built.
    screen: () => AccountScreen,
    header: {
      title: 'ACCOUNT',
      right: (
        <IconButton
          icon="nav-edit"
          accessibilityLabel="account-edit-button"
          onPress={() => navigateToRoute('account-edit')}
        />
      ),
    },
    onEnter: () => dispatch(['refresh-account']),
  },
  'account-edit': { screen: () => AccountEditScreen },
  'account-create': { screen: () => AccountCreateScreen },
  'account-delete': { screen: () => AccountDeleteScreen },
  'account-delete-good-bye': { screen: () => AccountDeletedScreen },
} satisfies Routes;
