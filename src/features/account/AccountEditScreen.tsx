import { StyleSheet } from 'react-native';
import { runMutation } from '@/backend';
import { trimmed } from '@/lib/text';
import { useCloseScreen } from '@/routes';
import { certain } from '@/state/doubt';
import { checkOnline } from '@/state/tellFailure';
import { useEdits } from '@/state/useEdits';
import { useSave } from '@/state/useSave';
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

/** Changes the user's names. The e-mail address stays: the backend only wants it named. */
export function AccountEditScreen() {
  const { account, pending } = useAccount();
  const { shown, edit, changesToSend, settle } = useEdits({
    firstName: account?.firstName ?? '',
    lastName: account?.lastName ?? '',
  });
  const { isSaving, save } = useSave('Your name was not saved.', 'account');
  const closeScreen = useCloseScreen();
  const { fields } = useFormFields<keyof typeof shown>();

  const submit = () => {
    if (!checkOnline()) return;
    const changes = changesToSend();
    save(async () => {
      const me = (await certain('account'))?.me;
      const { me_update } = await runMutation('mutation/account', {
        firstName: me?.firstName ?? undefined,
        lastName: me?.lastName ?? undefined,
        ...trimmed(changes),
        email: me?.email ?? '',
      });
      if (me_update) dispatch(['user-saved', me_update]);
      if (settle()) closeScreen();
    });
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
            onPress={submit}
          />
        }
      />
      {account ? (
        <FormScrollView style={styles.page} contentContainerStyle={styles.form}>
          <TextField
            {...fields.propsOf('firstName', 'lastName')}
            label="First Name"
            accessibilityLabel="account-edit-input-first-name"
            value={shown.firstName}
            onChangeText={firstName => edit({ firstName })}
          />
          <TextField
            {...fields.propsOf('lastName')}
            label="Last Name"
            accessibilityLabel="account-edit-input-last-name"
            value={shown.lastName}
            onChangeText={lastName => edit({ lastName })}
          />
        </FormScrollView>
      ) : (
        <Pending {...pending} />
      )}
    </>
  );
}

const done = { ...textStyles.probaMediumText, fontSize: 14 };
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.ground },
  form: { padding: 15 },
  done,
  waiting: { ...done, color: colors.secondaryText },
});
