/*
 * Shows the groups of the selected home, and below them its files, each loaded through its own
 * hook. Depending on the build, the group cards can either be dragged or be deleted and added to.
 * Drags go to `reorderGroup`, and file deletions go through a confirmation dialog to `deleteFile`.
 * The done button therefore has nothing to save and only goes back.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Content, Group } from '@/backend';
import { offers } from '@/config';
import { deleteFile } from '@/features/files/deleteFile';
import { quotedNameOfFile, saveQueueOfFile } from '@/features/files/file';
import { placeOfHome } from '@/features/properties/names';
import { useShownHomeWithFiles, useShownHomeWithGroups } from '@/features/properties/useShownHomeContent';
import { goBack } from '@/routes';
import type { Place } from '@/state/places';
import { useLoaded } from '@/state/useLoaded';
import { useSave } from '@/state/useSave';
import { dispatch, useSub } from '@/store';
import { colors, IconButton, MovableCardsGrid, Pending, ScreenHeader, Text } from '@/ui';
import { AssetGroupCard } from '../cards/AssetGroupCard';
import { reorderGroup } from './changes';
import { DeletableGroups } from './DeletableGroups';
import { DeletePrompt, EditPage, FileCards } from './pieces';

/**
 * The screen on which the user edits the groups and files of the home that is shown. Each change
 * is saved at once.
 */
export function GroupsEditScreen({ areCardsMovable = offers.movableCards }: { areCardsMovable?: boolean }) {
  const home = useSub('shown-property');
  // Loads the groups only. It is also the retry action when they are missing.
  const load = () => dispatch(['get-asset-groups']);
  const { isLoading } = useLoaded('asset-groups', load);
  const groups = useShownHomeWithGroups()?.assetGroups;
  // Files and groups are checked separately below, so either section can appear while the other is
  // still absent. The uuid for the files' place is taken from this answer, not from `home`.
  const contents = useShownHomeWithFiles();
  // Both components take the same `groups` prop, so the choice can be made once here. The
  // parameter's default comes from the configuration, and a caller can override it.
  const Groups = areCardsMovable ? MovableGroups : DeletableGroups;
  return (
    <View style={styles.screen}>
      <ScreenHeader
        title={home?.nickname?.toUpperCase() ?? ''}
        left={null}
        right={<IconButton icon="done" accessibilityLabel="asset-groups-done-button" onPress={goBack} />}
      />
      <EditPage>
        {groups ? <Groups groups={groups} /> : <Pending isLoading={isLoading} what="home" onRetry={load} />}
        {contents && (
          <HomeFiles files={contents.contents ?? []} place={placeOfHome({ ...home, uuid: contents.uuid })} />
        )}
      </EditPage>
    </View>
  );
}

/**
 * Movable cards have no delete button, so in these builds a group is deleted from its own edit
 * screen. With an empty list, a text replaces the grid.
 */
const MovableGroups = ({ groups }: { groups: readonly Group[] }) =>
  groups.length === 0 ? (
    <Text color={colors.secondaryText} align="center" style={styles.empty}>
      There are no groups to arrange yet.
    </Text>
  ) : (
    <MovableCardsGrid
      collection={groups}
      card={(group, style) => <AssetGroupCard group={group} disabled style={style} />}
      cardHeight={138}
      nameOf={group => group.name}
      onMove={reorderGroup}
    />
  );

function HomeFiles({ files, place }: { files: readonly Content[]; place: Place }) {
  // The file being asked about. Setting it opens the dialog, and clearing it closes the dialog.
  const [chosen, setChosen] = useState<Content>();
  // The queue depends on the chosen file, so there is none until a file is chosen.
  const { isSaving, save } = useSave('The file was not deleted.', chosen && saveQueueOfFile(chosen));
  const remove = (file: Content) =>
    save(
      async () => {
        // The file stays chosen until the deletion has succeeded. After a failure the dialog is
        // therefore still open for another attempt.
        await deleteFile(file, place);
        setChosen(undefined);
      },
      `The file ${quotedNameOfFile(file)} was not deleted.`,
    );
  return (
    <>
      <FileCards title="FILES" files={files} onDelete={setChosen} />
      {chosen && (
        <DeletePrompt
          title={`Are you sure you want to delete ${chosen.title || chosen.category} ?`}
          disableButtons={isSaving}
          onSubmit={() => remove(chosen)}
          onClose={() => setChosen(undefined)}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.ground },
  empty: { margin: 40 },
});
