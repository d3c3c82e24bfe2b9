import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ListedProperty } from '@/backend';
import { useCloseScreen } from '@/routes';
import { useEdits } from '@/state/useEdits';
import { dispatch, readSub } from '@/store';
import { ButtonBar, colors, FormScrollView, IconButton, PrimaryButton, ScreenHeader } from '@/ui';
import { AddressForm } from './AddressForm';
import { saveHome, textsOf, useHomeSave } from './saveHome';

export const editorTitle = 'PROPERTY DETAIL';

interface PropertyEditorProps {
  home: ListedProperty;
  banner?: ReactNode;
  /** More buttons, above DONE. */
  children?: ReactNode;
  /** One of those is at work. */
  isBusy?: boolean;
}

/** A whole screen with a home's address and name. DONE saves them and closes it. */
export function PropertyEditor({ home, banner, children, isBusy }: PropertyEditorProps) {
  const { shown, edit, changesToSend, settle } = useEdits(textsOf(home));
  const { isSaving, save } = useHomeSave(home, 'The property was not saved.');
  const closeScreen = useCloseScreen();
  const isWaiting = isSaving || isBusy === true;

  const submit = () =>
    whenOnline(() =>
      save(async () => {
        await saveHome(home, changesToSend());
        if (settle()) closeScreen();
      }),
    );

  return (
    <View style={styles.screen}>
      <ScreenHeader
        title={editorTitle}
        loading={isWaiting}
        right={
          <IconButton
            icon="done"
            accessibilityLabel="properties-done-button"
            disabled={isWaiting}
            onPress={submit}
          />
        }
      />
      <FormScrollView keyboardShouldPersistTaps="always" contentContainerStyle={styles.content}>
        {banner}
        <AddressForm texts={shown} onChange={edit} />
        <ButtonBar>
          {children}
          <PrimaryButton content="DONE" disabled={isWaiting} onPress={submit} />
        </ButtonBar>
      </FormScrollView>
    </View>
  );
}

/** Without a connection the user is asked to try again. Who declines is back in the form. */
function whenOnline(send: () => void): void {
  if (readSub('online?') === true) send();
  else dispatch(['toggle', 'showPropertyCreateOfflineModal', { retry: () => whenOnline(send) }]);
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.ground },
  content: { flexGrow: 1 },
});
