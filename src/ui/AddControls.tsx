import { StyleSheet, View } from 'react-native';
import { useSub } from '@/store';
import type { LayoutStyle } from './layout';
import { SvgIcon } from './SvgIcon';
import { Text } from './Text';
import { Touchable } from './Touchable';
import { colors, contentWidth85, defaultTileWidth, isTablet, tileWidth } from './theme';

interface PlusProps {
  diameter: number;
  /** Of the arms. */
  length: number;
  thickness: number;
  isDark?: boolean;
}
function Plus({ diameter, length, thickness, isDark }: PlusProps) {
  const arm = { position: 'absolute', backgroundColor: isDark ? colors.surface : colors.ink } as const;
  return (
    <View
      style={[
        styles.circle,
        { width: diameter, height: diameter, borderRadius: diameter / 2 },
        isDark && styles.darkCircle,
      ]}
    >
      <View style={[arm, { width: thickness, height: length }]} />
      <View style={[arm, { width: length, height: thickness }]} />
    </View>
  );
}

interface AddControlProps {
  label: string;
  onPress?: () => void;
  disabled?: boolean;
  accessibilityLabel?: string;
  style?: LayoutStyle;
}

export const CircleAddButton = ({ label, style, ...props }: AddControlProps) => (
  <Touchable {...props} style={[styles.circleButton, style]}>
    <Plus diameter={64} length={20} thickness={2} isDark />
    <Text align="center" numberOfLines={1}>
      {label}
    </Text>
  </Touchable>
);

const tiles = {
  small: { height: 96, plus: { diameter: 64, length: 20, thickness: 2 } },
  large: { height: 140, plus: { diameter: 80, length: 30, thickness: 3 } },
};

/** Adds something to a list (`row`) or to a grid of cards. */
export function AddCard({
  label,
  size,
  style,
  ...props
}: AddControlProps & { size: 'row' | keyof typeof tiles }) {
  const isLandscape = useSub('toggled', 'isLandscapeOrientation') === true;
  if (size === 'row') {
    return (
      <Touchable {...props} style={[styles.row, style]}>
        <Plus diameter={55} length={15} thickness={1} />
        <Text numberOfLines={1}>{label}</Text>
      </Touchable>
    );
  }
  const { height, plus } = tiles[size];
  const place = isTablet
    ? { width: tileWidth(isLandscape ? contentWidth85(true) : undefined), marginHorizontal: 5 }
    : { width: defaultTileWidth };
  return (
    <Touchable {...props} style={[styles.tile, { height }, place, style]}>
      <Plus {...plus} />
      <Text align="center" numberOfLines={1}>
        {label}
      </Text>
    </Touchable>
  );
}

export const DashedAddButton = ({ text, onPress }: { text: string; onPress?: () => void }) => (
  <Touchable onPress={onPress} style={styles.dashed}>
    <SvgIcon name="add-black" width={40} height={40} />
    <Text kind="probaBoldText" size={14}>
      {text}
    </Text>
  </Touchable>
);

const styles = StyleSheet.create({
  circle: {
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: colors.ink,
    backgroundColor: colors.surface,
  },
  darkCircle: { backgroundColor: colors.ink },
  circleButton: { alignItems: 'center', justifyContent: 'center', paddingTop: 30, gap: 30 },
  row: {
    width: '100%',
    height: 55,
    marginTop: 5,
    paddingLeft: 15,
    gap: 15,
    flexDirection: 'row',
    alignItems: 'center',
  },
  tile: { alignItems: 'center', justifyContent: 'center', gap: 8 },
  dashed: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 15,
    padding: 10,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: '#979797',
    borderRadius: 3,
    backgroundColor: '#EDEDED',
  },
});
