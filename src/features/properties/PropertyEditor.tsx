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
import { homeTextsOf, saveHome, saveQueueOfHome } from './saveHome';

export const editorTitle = 'PROPERTY DETAIL';

interface PropertyEditorProps {
  home: ListedProperty;
  banner?: ReactNode;
  /** More buttons, above DONE, which wait for its save: it closes the screen, and their questions with it. */
  children?: (isWaiting: boolean) => ReactNode;
  /** One of those is at work. */
  isBusy?: boolean;
}

/** A whole screen with a home's address and name. DONE saves them and closes it. */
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
/** Who declines is back in the form. */
const showOfflineDialog = (retry: () => void) => setFlag('showPropertyCreateOfflineModal', { retry });

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.ground },
  content: { flexGrow: 1 },
});
