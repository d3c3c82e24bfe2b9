/*
 * Draws the controls for adding an entry: a round button, a card or list row, and a dashed button.
 * The first two share a plus sign built from plain views, whose measurements depend on size and
 * tone. The dashed button uses an icon instead. Props that a control does not use itself are
 * passed on to Touchable, which handles the press.
 */
import { StyleSheet, View } from 'react-native';
import { useSub } from '@/store';
import type { LayoutStyle } from './layout';
import { SvgIcon } from './SvgIcon';
import { Text } from './Text';
import { Touchable } from './Touchable';
import { colors, defaultTileWidth, isTablet, portraitWidth85, tileWidth } from './theme';

interface PlusProps {
  diameter: number;
  /** The length of both lines of the plus sign. */
  length: number;
  thickness: number;
  tone?: Tone;
}
type Tone = 'outlined' | 'dark' | 'quiet';
const armColors: Record<Tone, string> = { outlined: colors.ink, dark: colors.surface, quiet: '#979797' };

/**
 * Both lines are positioned absolutely without offsets, so the centring of the circle style places
 * them over each other in the middle. A borderRadius of half the diameter makes the view round,
 * for example 32 for a diameter of 64.
 */
function Plus({ diameter, length, thickness, tone = 'outlined' }: PlusProps) {
  const arm = { position: 'absolute', backgroundColor: armColors[tone] } as const;
  const size = { width: diameter, height: diameter, borderRadius: diameter / 2 };
  return (
    <View style={[styles.circle, styles[tone], size]}>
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
  /** Read by the screen reader on phones, in place of the label. */
  spokenLabel?: string;
  style?: LayoutStyle;
}

export const CircleAddButton = ({ label, style, ...props }: AddControlProps) => (
  <Touchable {...props} style={[styles.circleButton, style]}>
    <Plus diameter={64} length={20} thickness={2} tone="dark" />
    <Text align="center" numberOfLines={1}>
      {label}
    </Text>
  </Touchable>
);

const tileHeights = { small: 96, large: 140 };
/**
 * Has no entry for 'dark', so the tone of AddCard, typed by these keys, excludes it. A new size
 * needs measurements under both tones, and a card size also needs a height in tileHeights.
 */
const pluses = {
  outlined: {
    row: { diameter: 55, length: 15, thickness: 1 },
    small: { diameter: 64, length: 20, thickness: 2 },
    large: { diameter: 80, length: 30, thickness: 3 },
  },
  quiet: {
    row: { diameter: 40, length: 12, thickness: 1 },
    small: { diameter: 40, length: 12, thickness: 1 },
    large: { diameter: 55, length: 14, thickness: 1 },
  },
};

/** A button for adding an entry: a row for lists (size `row`) or a card for grids (the other sizes). */
export function AddCard({
  label,
  size,
  tone = 'outlined',
  style,
  ...props
}: AddControlProps & {
  size: 'row' | keyof typeof tileHeights;
  /** `quiet` is grey, and less prominent than the cards around it. */
  tone?: keyof typeof pluses;
}) {
  // Anything other than true, including a value that is not set yet, counts as portrait.
  const isLandscape = useSub('toggled', 'isLandscapeOrientation') === true;
  const plus = <Plus {...pluses[tone][size]} tone={tone} />;
  const color = tone === 'quiet' ? colors.secondaryText : undefined;
  // Returns early for rows, which take the full width and need no tile measurements. This also
  // narrows size to 'small' or 'large', so that it can index tileHeights below. The hook above
  // must stay before this return, to run on every render.
  if (size === 'row') {
    return (
      <Touchable {...props} style={[styles.row, style]}>
        {plus}
        <Text numberOfLines={1} color={color}>
          {label}
        </Text>
      </Touchable>
    );
  }
  // On tablets, the width follows the orientation: landscape passes a portrait-based width to
  // tileWidth, and portrait passes undefined. Other devices use one fixed width. The caller's
  // style is applied after this one and can override it.
  const place = isTablet
    ? { width: tileWidth(isLandscape ? portraitWidth85(true) : undefined), marginHorizontal: 5 }
    : { width: defaultTileWidth };
  return (
    <Touchable {...props} style={[styles.tile, { minHeight: tileHeights[size] }, place, style]}>
      {plus}
      <Text align="center" numberOfLines={2} color={color}>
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
  circle: { alignItems: 'center', justifyContent: 'center' },
  outlined: { borderWidth: 1, borderColor: colors.ink, backgroundColor: colors.surface },
  dark: { backgroundColor: colors.ink },
  quiet: { backgroundColor: 'rgba(226, 226, 226, 0.5)' },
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
  tile: { maxWidth: '100%', alignItems: 'center', justifyContent: 'center', gap: 8 },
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
