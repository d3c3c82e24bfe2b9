import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Enum, Item } from '@/backend';
import { isRecallAwaitingUser } from '@/features/items/status';
import { dispatch } from '@/store';
import { colors, ModalBox, ModalButton, Text } from '@/ui';

const title = 'Did the recall apply to your item?';
const answers: [label: string, code: Enum<'RecallStatus'>][] = [
  ['RECALL RESOLVED', 'confirmed'],
  ['RECALL DID NOT APPLY', 'rejected'],
  ['I LIVE DANGEROUSLY', 'dismissed'],
];

/** Asks the user whether the recall was resolved, did not apply, or is to be ignored. */
export function RecallStatusDialog({ item, onClose }: { item: Item; onClose: () => void }) {
  // The recall that was shown when the dialog opened, even if the item is reloaded in the meantime.
  const [recall] = useState(() => item.recalls?.find(isRecallAwaitingUser));
  const answer = (code: Enum<'RecallStatus'>) => {
    onClose();
    if (recall) dispatch(['asset-update-recall-status', { recallId: recall.id, code, data: item }]);
  };
  return (
    <ModalBox title={title} onClose={onClose} closesOnBackdrop style={styles.box}>
      <View style={styles.question}>
        <Text kind="probaMediumText" size={17} align="center">
          {title}
        </Text>
        <Text kind="bodyRegularText" color={colors.secondaryText} align="center">
          Was the recall addressed, or did it not apply to your item?
        </Text>
      </View>
      {answers.map(([label, code]) => (
        <ModalButton key={code} content={label} onPress={() => answer(code)} />
      ))}
      <ModalButton content="CANCEL" onPress={onClose} />
    </ModalBox>
  );
}

const styles = StyleSheet.create({
  // The box's white background shows through the gaps, as lines between the buttons.
  box: { width: 300, gap: 1 },
  question: { padding: 20, gap: 10 },
});
