import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import {
  borderTopStyle,
  CountBadge,
  compactListRowStyle,
  HorizontalStack,
  listRowStyle,
  RowArrow,
  Text,
  Touchable,
} from '@/ui';

export interface DrawerRowProps {
  label: string;
  onPress: () => void;
  accessibilityLabel?: string;
  /** Shown right after the label. */
  icon?: ReactNode;
  count?: number;
  /** Shows an arrow, for a row that leads to another screen. */
  arrow?: boolean;
  /** Draws a line above the row, which starts a new section. */
  divider?: boolean;
  compact?: boolean;
}

export const DrawerRow = ({ label, icon, count, arrow, divider, compact, ...props }: DrawerRowProps) => (
  <>
    {divider && <View style={styles.divider} />}
    <Touchable {...props} style={compact ? styles.compactRow : styles.row}>
      <HorizontalStack style={styles.label}>
        <Text kind="bodyRegularText">{label}</Text>
        {icon}
      </HorizontalStack>
      <CountBadge count={count} />
      {arrow && <RowArrow />}
    </Touchable>
  </>
);

const styles = StyleSheet.create({
  divider: { ...borderTopStyle, marginHorizontal: 15, marginTop: 4, marginBottom: 12 },
  row: {
    ...listRowStyle,
    flex: undefined,
    minHeight: 44,
    paddingVertical: 0,
    paddingBottom: 0,
    paddingTop: 0,
  },
  compactRow: { ...compactListRowStyle, flex: undefined },
  label: { flex: 1, alignItems: 'center', gap: 4 },
});
