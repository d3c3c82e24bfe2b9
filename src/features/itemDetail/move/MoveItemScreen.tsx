import { useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { type Item, runMutation } from '@/backend';
import { saveQueueOfItem } from '@/features/items/fetchLatestItem';
import { assetDisplayName } from '@/features/items/names';
import { WithItem } from '@/features/items/WithItem';
import { explainIfItemDeleted } from '@/features/properties/explainIfDeleted';
import { PlacePicker } from '@/features/properties/PlacePicker';
import { useRouteParams } from '@/routes';
import type { OutlinedGroup, OutlinedHome } from '@/state/household';
import { useSave } from '@/state/useSave';
import { dispatch, useSub } from '@/store';
import { absoluteFillStyle, ClosablePromptModal, colors } from '@/ui';

/** Moves an item to another group, in the same home or in another one. */
export function MoveItemScreen() {
  const { item } = useRouteParams('asset-edit-parent');
  return <WithItem uuid={item}>{item => <Mover item={item} />}</WithItem>;
}

interface Move {
  step: 'asked' | 'waiting' | 'done';
  from: OutlinedHome | undefined;
  home: OutlinedHome;
  group: OutlinedGroup;
}

function Mover({ item }: { item: Item }) {
  const from = useSub('surroundings', item.uuid)?.home;
  const [move, setMove] = useState<Move>();
  const { save } = useSave('The item was not moved.', saveQueueOfItem(item));

  async function carryOut(move: Move) {
    setMove({ ...move, step: 'waiting' });
    const isMoved = await save(
      async () => {
        const moving = runMutation('mutation/asset-update', { id: item.uuid, assetGroupId: move.group.uuid });
        await explainIfItemDeleted(item, moving);
        dispatch([
          'on-change-asset-parent-success',
          { asset: item, toGroup: move.group, toProperty: move.home },
        ]);
      },
      `${assetDisplayName(item) || 'Your item'} was not moved.`,
    );
    // Shows the item in its new place for a moment, before the dialog opens.
    if (isMoved) setTimeout(() => setMove({ ...move, step: 'done' }), 1000);
    else setMove(undefined);
  }
  function openDestination(move: Move) {
    setMove({ ...move, step: 'waiting' });
    dispatch(['asset-navigate-to-new-parent', { property: move.home, group: move.group }]);
  }

  const itemKind = item.tagName || 'Item';
  const groupName = move?.group.name || 'Group';
  return (
    <View style={styles.screen}>
      <PlacePicker
        current={item.parent?.id}
        levels={['group']}
        onChoose={(_, { home, group }) => {
          // The user can choose even the group that the app shows as the item's current one. The item may
          // really be in another group: an earlier move may have succeeded although its answer was lost.
          if (group) setMove({ step: 'asked', from, home, group });
        }}
      />
      {move?.step === 'waiting' && (
        <View style={styles.overlay}>
          <ActivityIndicator size="large" color={colors.black} />
        </View>
      )}
      {move?.step === 'asked' && (
        <ClosablePromptModal
          title={`Are you sure you want to move this ${itemKind} to ${move.home.nickname || 'Property'} ${groupName}?`}
          submitText="MOVE"
          onClose={() => setMove(undefined)}
          onSubmit={() => carryOut(move)}
        />
      )}
      {move?.step === 'done' && (
        <ClosablePromptModal
          title={`${itemKind} has been moved from ${move.from?.nickname || 'Original Property'} to ${groupName} in ${move.home.nickname || 'Destination Property'}.`}
          closeText="OK"
          submitText="OPEN DESTINATION"
          onClose={() => setMove(undefined)}
          onSubmit={() => openDestination(move)}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  overlay: { ...absoluteFillStyle, justifyContent: 'center', backgroundColor: 'rgba(0,0,0,0.3)' },
});
