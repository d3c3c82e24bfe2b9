import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ListedProperty } from '@/backend';
import { useCloseScreen } from '@/routes';
import { runIfOnline } from '@/state/runIfOnline';
import { setFlag } from '@/state/shared';
import { useRecordForm } from '@/state/useRecordForm';
import { readSub } from '@/store';
import { ButtonBar, colors, FormScrollView, IconButton, PrimaryButton, ScreenHeader } from '@/ui';
import { AddressForm } from './AddressForm';
import { propertyDisplayName } from './names';
import { ReadOnlyHomeNotice } from './ReadOnlyHomeNotice';
import { homeTextsOf, saveHome, saveQueueOfHome } from './saveHome';

export const editorTitle = 'PROPERTY DETAIL';

interface PropertyEditorProps {
  home: ListedProperty;
  banner?: ReactNode;
  /**
   * Renders more buttons above DONE. `isWaiting` means that a save or another action is running. Disable the
   * buttons meanwhile: after a save the screen closes, and would also close a dialog that a button has
   * opened.
   */
  children?: (isWaiting: boolean) => ReactNode;
  /** Whether an action of one of the buttons in `children` is under way. Meanwhile DONE is disabled. */
  isBusy?: boolean;
}

/** A whole screen for editing a home's address and name. DONE saves them and closes the screen. */
export function PropertyEditor({ home, banner, children, isBusy }: PropertyEditorProps) {
  const { formValues, edit, isSaving, submit } = useRecordForm(
    saveQueueOfHome(home),
    homeTextsOf(home),
    'The property was not saved.',
  );
  const closeScreen = useCloseScreen();
  const isWaiting = isSaving || isBusy === true;

  const done = () =>
    runIfOnline(isOnline, showOfflineDialog, () =>
      submit(
        changes => saveHome(home, changes),
        closeScreen,
        `The property "${propertyDisplayName(home)}" was not saved.`,
      ),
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
            onPress={done}
          />
        }
      />
      <FormScrollView keyboardShouldPersistTaps="always" contentContainerStyle={styles.content}>
        {banner}
        <ReadOnlyHomeNotice place={home} />
        <AddressForm texts={formValues} onChange={edit} />
        <ButtonBar>
          {children?.(isWaiting)}
          <PrimaryButton content="DONE" disabled={isWaiting} onPress={done} />
        </ButtonBar>
      </FormScrollView>
    </View>
  );
}

const isOnline = () => readSub('online?') !== false;
/**
 * Shows a page about the lost connection. If the user closes it instead of retrying, the form is still there,
 * unchanged.
 */
const showOfflineDialog = (retry: () => void) => setFlag('showPropertyCreateOfflineModal', { retry });

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.ground },
  content: { flexGrow: 1 },
});
