/*
 * Edits a draft of both names and saves it on Done. Saving first fetches the current account, lays
 * the changed names over it, sends the result to the backend and passes the returned user to the
 * store. `closeScreen` is handed to `submit` instead of being called here.
 */
import { StyleSheet } from 'react-native';
import { runMutation } from '@/backend';
import { trimmed } from '@/lib/text';
import { useCloseScreen } from '@/routes';
import { fetchLatestAnswer } from '@/state/invalidation';
import { checkOnlineOrWarn } from '@/state/showRequestFailure';
import { useRecordForm } from '@/state/useRecordForm';
import { dispatch } from '@/store';
import {
  colors,
  FormScrollView,
  Pending,
  ScreenHeader,
  TextButton,
  TextField,
  textStyles,
  useFormFields,
} from '@/ui';
import { useAccount } from './useAccount';

/**
 * Changes the user's first and last name. The e-mail address cannot be changed, but the backend expects it in
 * the request.
 */
export function AccountEditScreen() {
  const { account, pending } = useAccount();
  // Both names are empty strings until the account has loaded. They cannot be saved by mistake,
  // because the fields are not rendered and Done is disabled without an account.
  const { formValues, edit, isSaving, submit } = useRecordForm(
    'names of the account',
    { firstName: account?.firstName ?? '', lastName: account?.lastName ?? '' },
    'Your name was not saved.',
    'account',
  );
  const closeScreen = useCloseScreen();
  const { fields } = useFormFields<keyof typeof formValues>();

  const done = () => {
    if (!checkOnlineOrWarn()) return;
    submit(async changes => {
      // Fetched at the time of saving, so that a name missing from `changes` is sent with its
      // current value and not with the one this screen loaded earlier.
      const me = (await fetchLatestAnswer('account'))?.me;
      // The order of the spread matters. If the account holds Ann Lee and `changes` has only the
      // last name Kay, Ann Kay is sent. The address comes last, so nothing in `changes` can
      // replace it.
      const { me_update } = await runMutation('mutation/account', {
        firstName: me?.firstName ?? undefined,
        lastName: me?.lastName ?? undefined,
        ...trimmed(changes),
        email: me?.email ?? '',
      });
      // Without a returned user, the store keeps the one it has.
      if (me_update) dispatch(['user-saved', me_update]);
    }, closeScreen);
  };

  return (
    <>
      <ScreenHeader
        title="EDIT PROFILE"
        right={
          <TextButton
            text="Done"
            accessibilityLabel="account-edit-text-done"
            textStyle={styles.done}
            disabledTextStyle={styles.waiting}
            disabled={!account || isSaving}
            onPress={done}
          />
        }
      />
      {account ? (
        <FormScrollView style={styles.page} contentContainerStyle={styles.form}>
          <TextField
            {...fields.propsOf('firstName', 'lastName')}
            label="First Name"
            accessibilityLabel="account-edit-input-first-name"
            value={formValues.firstName}
            onChangeText={firstName => edit({ firstName })}
          />
          <TextField
            {...fields.propsOf('lastName')}
            label="Last Name"
            accessibilityLabel="account-edit-input-last-name"
            value={formValues.lastName}
            onChangeText={lastName => edit({ lastName })}
          />
        </FormScrollView>
      ) : (
        <Pending {...pending} />
      )}
    </>
  );
}

/**
 * Shared by both states of the button, so that disabling it changes only the colour. Inside the
 * component, `done` is the save function instead.
 */
const done = { ...textStyles.probaMediumText, fontSize: 14 };
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.ground },
  form: { padding: 15 },
  done,
  waiting: { ...done, color: colors.secondaryText },
});
