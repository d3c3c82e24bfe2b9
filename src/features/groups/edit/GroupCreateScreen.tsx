import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { replaceCurrentRoute, resetToDrawer, useIfOnTop } from '@/routes';
import { useVisit } from '@/state/createOnce';
import { checkOnline } from '@/state/tellFailure';
import { dispatch, useSub } from '@/store';
import { CloseButton, colors, FormScrollView, PrimaryButton, ScreenHeader, TextField } from '@/ui';
import { createGroup, useGroupCreation } from '../createGroup';
import { nameError } from './rules';

/** Makes a group in the home that is shown, and gives way to it. */
export function GroupCreateScreen() {
  const home = useSub('shown-property');
  const [typed, setTyped] = useState('');
  const [error, setError] = useState<string>();
  const { isSaving, save } = useGroupCreation();
  const visit = useVisit();
  const ifOnTop = useIfOnTop();

  function submit() {
    if (!home || !checkOnline()) return;
    setError(nameError(typed));
    const name = typed.trim();
    if (!name) return;
    save(async () => {
      const id = await createGroup(home.id, name, visit);
      dispatch(['get-asset-groups']);
      ifOnTop(() => replaceCurrentRoute('asset-group', { data: { id, name } }));
    });
  }

  return (
    <View style={styles.screen}>
      <ScreenHeader
        title="CREATE GROUP"
        left={null}
        right={<CloseButton accessibilityLabel="add-anything-close" onPress={resetToDrawer} />}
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
