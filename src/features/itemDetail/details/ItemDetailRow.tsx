import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Condition } from '@/features/items/condition';
import { colors, type LayoutStyle, labelProps, Picture, Text, Touchable } from '@/ui';
import { ConditionCircle } from './ConditionCircle';

interface ItemDetailRowProps {
  label: string;
  /** A text, or a component to show instead. Absent if the item has no such value. */
  value?: ReactNode;
  condition?: Condition;
  /** Shows ADD. `onPress` should then open the form in which the user enters the value. */
  isAddable?: boolean;
  /** Shows an arrow. `onPress` should then open a screen with more details. */
  hasArrow?: boolean;
  /** Shown after the value. */
  accessory?: ReactNode;
  onPress?: () => void;
  accessibilityLabel?: string;
  style?: LayoutStyle;
}

/** A row with one detail of the item below a caption. */
export function ItemDetailRow({ label, value, condition, style, ...props }: ItemDetailRowProps) {
  const { isAddable, hasArrow, accessory, onPress, accessibilityLabel } = props;
  const content = (
    <>
      <Text kind="probaSemiboldText" size={11} color={colors.secondaryText} style={styles.label}>
        {label}
      </Text>
      <View style={styles.line}>
        {value && condition ? <ConditionCircle condition={condition} /> : null}
        {value && typeof value === 'string' ? (
          <Text kind="probaMediumText" size={13} style={styles.text}>
            {value}
          </Text>
        ) : (
          value || null
        )}
        {accessory}
        {isAddable && <AddIcon />}
        {hasArrow && <Picture name="arrow-right-grey" style={styles.arrow} />}
      </View>
    </>
  );
  return onPress ? (
    <Touchable accessibilityLabel={accessibilityLabel} onPress={onPress} style={[styles.row, style]}>
      {content}
    </Touchable>
  ) : (
    <View {...labelProps(accessibilityLabel)} style={[styles.row, style]}>
      {content}
    </View>
  );
}

const AddIcon = () => (
  <View style={styles.add}>
    <View style={styles.circle}>
      <View style={[styles.arm, { width: 9, height: 1.5 }]} />
      <View style={[styles.arm, { width: 1.5, height: 9 }]} />
    </View>
    <Text kind="probaSemiboldText" size={13} color={colors.link}>
      ADD
    </Text>
  </View>
);

const styles = StyleSheet.create({
  row: { paddingVertical: 8 },
  label: { letterSpacing: 0.5, marginBottom: 4 },
  line: { flexDirection: 'row', alignItems: 'center', minHeight: 20, gap: 8 },
  // Lets a long number without spaces break into several lines.
  text: { flexShrink: 1, minWidth: 0 },
  add: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  circle: {
    width: 20,
    height: 20,
    borderRadius: 10,
    borderWidth: 1,
    borderColor: colors.link,
    alignItems: 'center',
    justifyContent: 'center',
  },
  arm: { position: 'absolute', backgroundColor: colors.link },
  arrow: { marginLeft: 'auto' },
});
