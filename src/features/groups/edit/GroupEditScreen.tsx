/*
 * Loads one group by the id in the route and shows an editor for it, or a pending state until the
 * group is there. The typed name is a draft that is sent only when the user taps done, whereas
 * moving an item saves its new position immediately. Renaming and deleting share the group's save
 * queue, while item moves have a queue of their own. After a rename the screen closes, and after a
 * deletion the app returns to the home screen.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { GroupDetails } from '@/backend';
import { fileSections, filesOfSection } from '@/features/files/fileSections';
import { AssetCard } from '@/features/items/cards/AssetCard';
import { assetDisplayName } from '@/features/items/names';
import { propertyDisplayName } from '@/features/properties/names';
import type { Uuid } from '@/lib/ids';
import { resetToHome, useCloseScreen, useCloseWhenDeleted, useIfOnTop, useRouteParams } from '@/routes';
import { useLoaded } from '@/state/useLoaded';
import { useRecordForm } from '@/state/useRecordForm';
import { useSave } from '@/state/useSave';
import { dispatch, useSub } from '@/store';
import {
  BackButton,
  ClosablePromptModal,
  colors,
  formWidthStyle,
  IconButton,
  MovableCardsGrid,
  Pending,
  ScreenHeader,
  SecondaryButton,
  Text,
  TextField,
} from '@/ui';
import { useHomeOfGroup } from '../useHomeOfGroup';
import { deleteGroup, renameGroup, reorderItem, saveQueueOfGroup } from './changes';
import { EditPage, FileCards, pageMargin } from './pieces';
import { groupContentWarning, nameError } from './rules';

/** The screen on which the user renames a group, arranges its items, or deletes the group. */
export function GroupEditScreen() {
  const { group: id } = useRouteParams('asset-group-edit');
  // Serves both the first load and the retry button.
  const load = () => dispatch(['get-asset-group', { id }]);
  const { data, isLoading } = useLoaded(['asset-group', id], load);
  // A null entity is turned into undefined, so both count as no group here and lead to the pending
  // state below.
  const group = useCloseWhenDeleted(data?.entity ?? undefined);
  return (
    <View style={styles.screen}>
      {group ? (
        <Editor id={id} group={group} />
      ) : (
        <>
          <ScreenHeader title={<Title id={id} name="" />} />
          <Pending isLoading={isLoading} what="group" onRetry={load} />
        </>
      )}
    </View>
  );
}

function Editor({ id, group }: { id: Uuid; group: GroupDetails }) {
  // The draft starts from the loaded name. The header follows the draft, while the file headings
  // and the delete dialog keep using the saved `group.name`.
  const {
    formValues: { name },
    edit,
    isSaving,
    submit,
  } = useRecordForm(saveQueueOfGroup(id), { name: group.name }, 'The name was not saved.');
  // Whether saving the name has failed. If so, the header shows a Back button. Without this button, the user
  // could not leave the screen on an iPhone.
  const [hasFailed, setFailed] = useState(false);
  // Only an explicit false counts as offline. While the state is still undefined, the header shows
  // no Back button.
  const isOnline = useSub('online?') !== false;
  const closeScreen = useCloseScreen();

  async function done() {
    // Nothing else needs to be shown here, because the field computes the same error from the
    // draft on every render.
    if (nameError(name)) return;
    const isSaved = await submit(
      async changes => {
        // Without a changed name no request is sent. The name is trimmed only here, so the draft
        // keeps its spaces while the user types.
        if (changes.name !== undefined) await renameGroup(id, changes.name.trim());
      },
      closeScreen,
      `The name "${name.trim()}" was not saved.`,
    );
    // This is never reset, so the Back button stays for as long as the editor is mounted, even
    // during another attempt.
    if (!isSaved) setFailed(true);
  }

  return (
    <>
      <ScreenHeader
        title={<Title id={id} name={name} />}
        left={hasFailed || !isOnline ? <BackButton /> : null}
        right={
          <IconButton
            icon="done"
            accessibilityLabel="asset-group-done-button"
            disabled={isSaving}
            onPress={done}
          />
        }
      />
      <EditPage>
        <TextField
          label="Group"
          value={name}
          onChangeText={name => edit({ name })}
          error={nameError(name)}
          containerStyle={styles.name}
        />
        <Items id={id} items={group.assets} />
        {fileSections.map(section => (
          <FileCards
            key={section.key}
            title={`MY ${group.name.toUpperCase()} ${section.title}`}
            files={filesOfSection(section, group.contents)}
          />
        ))}
        <DeleteGroup id={id} name={group.name} disabled={isSaving} />
      </EditPage>
    </>
  );
}

/**
 * The home is looked up from the group's id, because the group may belong to a home other than the
 * one shown. Until the home is known, the upper line stays empty.
 */
function Title({ id, name }: { id: Uuid; name: string }) {
  const { home } = useHomeOfGroup(id);
  return (
    <>
      <Text kind="displaySemiboldText" size={9} numberOfLines={1}>
        {home?.nickname?.toUpperCase()}
      </Text>
      <Text kind="displaySemiboldText" size={14} numberOfLines={1} role="heading" style={styles.title}>
        {`EDIT ${name.toUpperCase()}`}
      </Text>
    </>
  );
}

/**
 * A drop goes straight to `reorderItem`, without waiting for the done button. The saved position
 * is the index in the new order, counted from 0, so an item that ends up third is saved as 2.
 */
const Items = ({ id, items }: { id: Uuid; items: GroupDetails['assets'] }) => (
  <MovableCardsGrid
    collection={items ?? []}
    card={(item, style) => <AssetCard item={item} disabled style={style} />}
    cardHeight={148}
    nameOf={assetDisplayName}
    onMove={move => reorderItem(id, move)}
  />
);

function DeleteGroup({ id, name, disabled }: { id: Uuid; name: string; disabled: boolean }) {
  const { home, isOfShown } = useHomeOfGroup(id);
  const [isDialogOpen, setDialogOpen] = useState(false);
  // Using the same queue as the rename keeps the two kinds of change to this group in one
  // sequence.
  const { isSaving, save } = useSave('The group was not deleted.', saveQueueOfGroup(id));
  const ifOnTop = useIfOnTop();
  const remove = () =>
    save(async () => {
      // The deletion must succeed before anything closes. If it fails, the two steps below are
      // skipped, so the dialog stays open and the user can try again.
      await deleteGroup(id);
      setDialogOpen(false);
      ifOnTop(resetToHome);
    }, `The group "${name}" was not deleted.`);
  return (
    <View style={styles.delete}>
      <SecondaryButton
        content="DELETE GROUP"
        accessibilityLabel="asset-delete-group"
        isWhite
        disabled={disabled || isDialogOpen}
        onPress={() => setDialogOpen(true)}
      />
      <ClosablePromptModal
        isOpen={isDialogOpen}
        title="Are you sure you want to delete entire group?"
        subtitle={
          isOfShown
            ? groupContentWarning
            : // Names the home, since every home starts with the same group names.
              `${propertyDisplayName(home).toUpperCase()} / ${name}\n\n${groupContentWarning}`
        }
        submitText="DELETE"
        disableButtons={isSaving}
        onSubmit={remove}
        onClose={() => setDialogOpen(false)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.ground },
  title: { marginTop: 6 },
  name: { marginHorizontal: pageMargin, marginBottom: 20 },
  delete: { ...formWidthStyle, paddingHorizontal: pageMargin, paddingTop: 24 },
});
