/*
 * One form serves both for adding and for changing a service provider, and the `provider` id of
 * the route decides which. With an id, the record is first loaded through `WithProvider`; without
 * one, the form starts with no record. Saving checks the connection, then the texts, and only then
 * calls `updateProvider` or `createProvider` through `submit`. Deleting goes through a prompt of
 * its own, and afterwards the list takes the place of the screens that showed the record.
 */
import { useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { ListedProperty, ServiceProvider } from '@/backend';
import { ReadOnlyHomeNotice } from '@/features/properties/ReadOnlyHomeNotice';
import { useReplaceableHome } from '@/features/properties/useHomeOfForm';
import { WithHome } from '@/features/properties/WithHome';
import type { Uuid } from '@/lib/ids';
import { replaceSteps, useCloseScreen, useIfOnTop, useRouteParams } from '@/routes';
import { checkOnlineOrWarn } from '@/state/showRequestFailure';
import { useRecordForm } from '@/state/useRecordForm';
import { colors, FormScrollView, PrimaryButton, SecondaryButton, useFormFields } from '@/ui';
import { DeleteProviderPrompt } from './DeleteProviderPrompt';
import { ProviderFields } from './ProviderFields';
import { type ProviderErrors, type ProviderField, providerErrors, providerTextsOf } from './rules';
import { createProvider, saveQueueOfProvider, updateProvider } from './saveProvider';
import { WithProvider } from './WithProvider';

/** Adds a service provider to a home, or changes or deletes an existing one. */
export function ProviderEditScreen() {
  // An existing provider belongs to its home, so `closesWhenDeleted` is true for it. A new one can
  // still go to another home, so the form must stay open for `useReplaceableHome` to switch.
  const { home: uuid, provider: id } = useRouteParams('service-provider-edit');
  return (
    <View style={styles.screen}>
      <WithHome uuid={uuid} closesWhenDeleted={id !== undefined}>
        {home =>
          id ? (
            <WithProvider home={home.uuid} id={id}>
              {provider => <ProviderForm home={home} provider={provider} />}
            </WithProvider>
          ) : (
            <ProviderForm home={home} />
          )
        }
      </WithHome>
    </View>
  );
}

/**
 * Without `provider` this is the form for a new one. The delete button needs `readOnly` to be
 * exactly false, so it is missing for a new provider and also where the value is undefined.
 */
function ProviderForm({ home: opened, provider }: { home: ListedProperty; provider?: ServiceProvider }) {
  // `home` starts as `opened` and changes once `onHomeDeleted` has picked the home now shown.
  // Everything below must use `home`, not `opened`, or the next tap on ADD would go to the deleted
  // home again.
  const { home = opened, onHomeDeleted } = useReplaceableHome(
    opened,
    name => `Tap ADD to add the service provider to ${name} instead.`,
  );
  // An existing provider brings its own save queue, the same one that `DeleteProviderPrompt` uses
  // for it. A new provider has none, so undefined is passed.
  const { formValues, originalValues, edit, isSaving, submit } = useRecordForm(
    provider && saveQueueOfProvider(provider),
    providerTextsOf(provider),
    'The service provider was not saved.',
  );
  const [messages, setMessages] = useState<ProviderErrors>({});
  const { pageRef, fields } = useFormFields<ProviderField>();
  const closeScreen = useCloseScreen();
  const { bottom } = useSafeAreaInsets();

  const save = () => {
    Keyboard.dismiss();
    // Being offline ends the save before validation, so the messages under the fields stay as they
    // were.
    if (!checkOnlineOrWarn()) return;
    const newMessages = providerErrors(formValues, originalValues);
    // Set even when there are no errors, so that messages from an earlier attempt disappear.
    setMessages(newMessages);
    // Object keys keep the order in which they were added, so the form scrolls to the error that
    // `providerErrors` enters first. With no errors the list is empty and `firstWrong` is
    // undefined.
    const [firstWrong] = Object.keys(newMessages) as ProviderField[];
    if (firstWrong) return fields.scrollTo(firstWrong);
    // The company name wins if there is one. Otherwise the trim removes the space that a missing
    // part leaves: an empty first name with the last name "Hill" gives " Hill", then "Hill".
    const name = formValues.companyName || `${formValues.firstName} ${formValues.lastName}`.trim();
    // Only `createProvider` gets `onHomeDeleted`, since only a new provider can move to another
    // home. Both actions receive `changes` from `submit` rather than the whole form.
    submit(
      provider
        ? changes => updateProvider(home, provider, changes)
        : (changes, visit) => createProvider(home, changes, visit, onHomeDeleted),
      closeScreen,
      `The service provider "${name}" was not saved.`,
    );
  };

  const [usualText, savingText] = provider ? ['UPDATE', 'UPDATING...'] : ['ADD', 'ADDING...'];
  return (
    <FormScrollView ref={pageRef} contentContainerStyle={[styles.content, { paddingBottom: 15 + bottom }]}>
      <ReadOnlyHomeNotice place={home} />
      <ProviderFields texts={formValues} errors={messages} fields={fields} onChange={edit} />
      <View style={styles.buttons}>
        <PrimaryButton
          content={isSaving ? savingText : usualText}
          accessibilityLabel="service-provider-update-button"
          disabled={isSaving}
          onPress={save}
        />
        {provider?.readOnly === false && <DeleteButton home={home} provider={provider} disabled={isSaving} />}
      </View>
    </FormScrollView>
  );
}

interface DeleteButtonProps {
  home: { uuid: Uuid };
  provider: ServiceProvider;
  disabled: boolean;
}

function DeleteButton({ home, provider, disabled }: DeleteButtonProps) {
  const [isDialogOpen, setDialogOpen] = useState(false);
  // The deletion is asynchronous, so another screen may have been opened by the time it ends. The
  // move to the list therefore goes through `ifOnTop`.
  const ifOnTop = useIfOnTop();
  // Names both the detail and the edit screen, as each of them shows the provider that has just
  // been deleted.
  const showList = () => replaceSteps(['service-provider', 'service-provider-edit'], 'service-providers');
  return (
    <>
      <SecondaryButton
        content="DELETE SERVICE PROVIDER"
        accessibilityLabel="service-provider-delete-button"
        disabled={disabled}
        onPress={() => setDialogOpen(true)}
      />
      {isDialogOpen && (
        <DeleteProviderPrompt
          home={home.uuid}
          provider={provider}
          onDeleted={() => ifOnTop(showList)}
          onClose={() => setDialogOpen(false)}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.ground },
  content: { paddingHorizontal: 15 },
  buttons: { marginTop: 30, gap: 10 },
});
