/*
 * Shows the groups as cards with a delete button, followed by a card that leads to the form for a
 * new group. Tapping delete stores the group in state, which mounts two dialogs one after the
 * other. Only confirming the second calls `deleteGroup`, and its success clears the stored group
 * and so unmounts the dialogs.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Group } from '@/backend';
import { navigateToRoute } from '@/routes';
import { useSave } from '@/state/useSave';
import { AddCard, CardGrid } from '@/ui';
import { DeletableAssetGroupCard } from '../cards/AssetGroupCard';
import { deleteGroup, saveQueueOfGroup } from './changes';
import { DeletePrompt, pageMargin } from './pieces';
import { groupContentWarning, groupDeletionWarning } from './rules';

/** Lets the user delete and add groups. Builds with draggable cards show `MovableGroups` instead. */
export function DeletableGroups({ groups }: { groups: readonly Group[] }) {
  // The group whose deletion is being asked about, or undefined while no dialog is open. Its id is
  // the key of `TwoQuestions`, so another group starts again at the first question.
  const [chosen, setChosen] = useState<Group>();
  return (
    <View style={styles.groups}>
      <CardGrid
        collection={groups}
        horizontalPadding={pageMargin}
        card={(group, { style }) => (
          <DeletableAssetGroupCard group={group} disabled onDelete={() => setChosen(group)} style={style} />
        )}
        lastCard={
          <AddCard
            size="large"
            label="Add Group"
            accessibilityLabel="asset-group-add-cyrcle-button"
            onPress={() => navigateToRoute('asset-group-create')}
          />
        }
      />
      {chosen && <TwoQuestions key={chosen.id} group={chosen} onClose={() => setChosen(undefined)} />}
    </View>
  );
}

function TwoQuestions({ group, onClose }: { group: Group; onClose: () => void }) {
  // Lives only as long as the dialogs do. Cancelling either one unmounts this component, so the
  // next attempt needs both confirmations again.
  const [wasConfirmed, setConfirmed] = useState(false);
  // The deletion shares its queue with the group's renames and moves, which use the same key.
  const { isSaving, save } = useSave('The group was not deleted.', saveQueueOfGroup(group.id));
  // The keys give each dialog its own buttons. Without the keys, a double tap would confirm both dialogs.
  return wasConfirmed ? (
    <DeletePrompt
      key="second"
      title={`Are you sure you want to delete "${group.name}" and all its content?`}
      subtitle={groupDeletionWarning(group)}
      submitKind="danger"
      disableButtons={isSaving}
      onSubmit={() =>
        save(() => deleteGroup(group.id).then(onClose), `The group "${group.name}" was not deleted.`)
      }
      onClose={onClose}
    />
  ) : (
    <DeletePrompt
      key="first"
      title={`Are you sure you want to delete the "${group.name}" group?`}
      subtitle={groupContentWarning}
      onSubmit={() => setConfirmed(true)}
      onClose={onClose}
    />
  );
}

// The negative margins remove the space that the grid adds above and below itself.
const styles = StyleSheet.create({ groups: { paddingHorizontal: pageMargin, marginVertical: -15 } });
