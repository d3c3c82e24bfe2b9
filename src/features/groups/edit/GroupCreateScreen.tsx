/*
 * Shows a form with a single name field, and saves the trimmed name as a new group of the current
 * target home. Both the CREATE button and the keyboard's done key run `submit`, which validates,
 * creates the group, reloads the list of groups and then opens the new group. The close button
 * leads to the home screen without saving.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { explainIfTargetDeleted } from '@/features/properties/explainIfDeleted';
import { placeOfHome } from '@/features/properties/names';
import { useHomeOfForm, useReplaceableHome } from '@/features/properties/useHomeOfForm';
import { replaceCurrentRoute, resetToHome, useIfOnTop } from '@/routes';
import { checkOnlineOrWarn } from '@/state/showRequestFailure';
import { useSave } from '@/state/useSave';
import { useVisit } from '@/state/visit';
import { dispatch } from '@/store';
import { CloseButton, colors, FormScrollView, PrimaryButton, ScreenHeader, TextField } from '@/ui';
import { createGroup } from '../createGroup';
import { nameError } from './rules';

/** Creates a group in the home that is shown. Then the new group's screen replaces this one. */
export function GroupCreateScreen() {
  const { home, onHomeDeleted } = useReplaceableHome(
    useHomeOfForm(),
    name => `Tap CREATE to add the group to ${name} instead.`,
  );
  // The raw text, with any spaces around it. Only `submit` trims it, so the field never changes
  // under the user's fingers.
  const [typed, setTyped] = useState('');
  const [error, setError] = useState<string>();
  const { isSaving, save } = useSave('The group was not created.');
  // The same visit goes to `createGroup` on each attempt, which lets a retry find the group that
  // an unanswered attempt may have created.
  const visit = useVisit();
  const ifOnTop = useIfOnTop();

  function submit() {
    // Without a home there is nothing to add the group to, and without a connection the attempt
    // ends here. In both cases the typed text stays.
    if (!home || !checkOnlineOrWarn()) return;
    setError(nameError(typed));
    const name = typed.trim();
    // A name of spaces only, such as "   ", trims to an empty string and is not sent.
    if (!name) return;
    save(async () => {
      const id = await explainIfTargetDeleted(
        placeOfHome(home),
        home,
        createGroup(home.id, name, visit),
        visit,
        onHomeDeleted,
      );
      // Runs only after the creation succeeded, so that the loaded list gains the new group.
      dispatch(['get-asset-groups']);
      ifOnTop(() => replaceCurrentRoute('asset-group', { data: { id, name } }));
    }, `The group "${name}" was not created.`);
  }

  return (
    <View style={styles.screen}>
      <ScreenHeader
        title="CREATE GROUP"
        left={null}
        right={<CloseButton accessibilityLabel="add-anything-close" onPress={resetToHome} />}
        loading={isSaving}
      />
      <FormScrollView contentContainerStyle={styles.form}>
        <TextField
          label="Group Name"
          accessibilityLabel="asset-group-create-input-name"
          value={typed}
          error={error}
          onChangeText={text => {
            setTyped(text);
            // The error belongs to the last submitted text, so typing hides it until the next
            // submit.
            setError(undefined);
          }}
          returnKeyType="done"
          onSubmitEditing={submit}
        />
        <PrimaryButton
          content="CREATE"
          accessibilityLabel="asset-group-create-button-create"
          disabled={isSaving}
          onPress={submit}
        />
      </FormScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.ground },
  form: { padding: 15, gap: 24 },
});
