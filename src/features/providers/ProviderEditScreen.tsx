import { useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { ListedProperty, ServiceProvider } from '@/backend';
import { ReadOnlyNote } from '@/features/properties/ReadOnlyNote';
import { useHomeOrNext } from '@/features/properties/useHomeOfForm';
import { WithHome } from '@/features/properties/WithHome';
import type { Uuid } from '@/lib/ids';
import { replaceSteps, useCloseScreen, useIfOnTop, useRouteParams } from '@/routes';
import { checkOnline } from '@/state/tellFailure';
import { useRecordForm } from '@/state/useRecordForm';
import { colors, FormScrollView, PrimaryButton, SecondaryButton, useFormFields } from '@/ui';
import { DeleteProviderPrompt } from './DeleteProviderPrompt';
import { ProviderFields } from './ProviderFields';
import { messagesOf, type ProviderField, type ProviderMessages, textsOf } from './rules';
import { createProvider, lineOfProvider, updateProvider } from './saveProvider';
import { WithProvider } from './WithProvider';

/** Adds a provider to a home, or changes or deletes one. */
export function ProviderEditScreen() {
  const { home: uuid, provider: id } = useRouteParams('service-provider-edit');
  return (
    <View style={styles.screen}>
      <WithHome uuid={uuid} closes={id !== undefined}>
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

function ProviderForm({ home: opened, provider }: { home: ListedProperty; provider?: ServiceProvider }) {
  const { home = opened, takeNext } = useHomeOrNext(
    opened,
    name => `Tap ADD to add the service provider to ${name} instead.`,
  );
  const { shown, before, edit, isSaving, submit } = useRecordForm(
    provider && lineOfProvider(provider),
    textsOf(provider),
    'The service provider was not saved.',
  );
  const [messages, setMessages] = useState<ProviderMessages>({});
  const { pageRef, fields } = useFormFields<ProviderField>();
  const closeScreen = useCloseScreen();
  const { bottom } = useSafeAreaInsets();

  const save = () => {
    Keyboard.dismiss();
    if (!checkOnline()) return;
    const found = messagesOf(shown, before);
    setMessages(found);
    const [firstWrong] = Object.keys(found) as ProviderField[];
    if (firstWrong) return fields.scrollTo(firstWrong);
    const name = shown.companyName || `${shown.firstName} ${shown.lastName}`.trim();
    submit(
      provider
        ? changes => updateProvider(home, provider, changes)
        : (changes, visit) => createProvider(home, changes, visit, takeNext),
      closeScreen,
      `The service provider "${name}" was not saved.`,
    );
  };

  const [usualText, savingText] = provider ? ['UPDATE', 'UPDATING...'] : ['ADD', 'ADDING...'];
  return (
    <FormScrollView ref={pageRef} contentContainerStyle={[styles.content, { paddingBottom: 15 + bottom }]}>
      <ReadOnlyNote place={home} />
      <ProviderFields texts={shown} messages={messages} fields={fields} onChange={edit} />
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
  const [isAsking, setAsking] = useState(false);
  const ifOnTop = useIfOnTop();
  const showList = () => replaceSteps(['service-provider', 'service-provider-edit'], 'service-providers');
  return (
    <>
      <SecondaryButton
        content="DELETE SERVICE PROVIDER"
        accessibilityLabel="service-provider-delete-button"
        disabled={disabled}
        onPress={() => setAsking(true)}
      />
      {isAsking && (
        <DeleteProviderPrompt
          home={home.uuid}
          provider={provider}
          onDeleted={() => ifOnTop(showList)}
          onClose={() => setAsking(false)}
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
