/*
 * A fixed farewell that reads nothing about the user, since no account is left to read. Its single
 * button navigates nowhere itself; it dispatches `good-bye-left` and leaves the next step to the
 * store.
 */
import { StyleSheet } from 'react-native';
import { dispatch } from '@/store';
import { Picture, SecondaryButton } from '@/ui';
import { AccountDeletionPage } from './AccountDeletionPage';

/** Shown after the account was deleted and the user was signed out. */
export const AccountDeletedScreen = () => (
  <AccountDeletionPage
    title="Bye."
    text={'Your account has been shredded.\nYou may now  delete this app.'}
    picture={<Picture name="good-bye" style={styles.picture} />}
  >
    <SecondaryButton content="CREATE NEW ACCOUNT" onPress={() => dispatch(['good-bye-left'])} />
  </AccountDeletionPage>
);

const styles = StyleSheet.create({ picture: { width: '100%', height: 150, flexGrow: 1 } });
