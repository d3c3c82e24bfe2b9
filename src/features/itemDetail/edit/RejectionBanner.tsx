import { StyleSheet, View } from 'react-native';
import type { Item } from '@/backend';
import { rejectionMessage } from '@/features/items/labelErrors';
import { useSub } from '@/store';
import { colors, Text } from '@/ui';

/** Explains why the photo of the product's label could not be used. */
export function RejectionBanner({ code }: { code: Item['rejectionCode'] }) {
  const { firstName } = useSub('pro-profile');
  const message = rejectionMessage(code);
  return message ? (
    <View style={styles.panel}>
      {firstName ? <Text kind="probaBoldText">HI {firstName.toUpperCase()},</Text> : null}
      <Text>{message}</Text>
    </View>
  ) : null;
}

const styles = StyleSheet.create({
  panel: {
    gap: 6,
    marginHorizontal: 15,
    padding: 15,
    borderRadius: 3,
    backgroundColor: colors.warningGround,
  },
});
