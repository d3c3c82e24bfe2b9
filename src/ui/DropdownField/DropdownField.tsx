/*
 * Draws a field that looks like a text input and, while it is open, an overlay with the options. A
 * tap reports focus and opens the list; a choice goes to `onChange` and closes it, while closing
 * the overlay leaves the value alone. The field does not store the choice: its text comes from
 * `value`, so the parent has to pass the new one back. Whether that text is empty also decides
 * where the label sits.
 */
import { type Ref, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { type CSSTransitionProperties } from 'react-native-reanimated';
import type { LayoutStyle } from '../layout';
import { Overlay } from '../overlay/Overlay';
import { Picture } from '../Picture';
import { Text } from '../Text';
import { Touchable } from '../Touchable';
import { colors } from '../theme';
import { useReportFocus } from '../useOtherFieldFocus';
import { OptionSheet } from './OptionSheet';

export interface DropdownFieldProps<T> {
  label?: string;
  data: readonly T[];
  /**
   * May be a string that is not in `data`, and `nameOf` has to cope with it. Null and undefined
   * mean that nothing is chosen, but 0 is a value and shows as "0" by default.
   */
  value?: T | string | null;
  /** Returns the text to show for an option. By default, that is the option itself. */
  nameOf?: (option: T | string) => string;
  onChange?: (option: T) => void;
  error?: string | null;
  accessibilityLabel?: string;
  /** Set if the field is beside a `FocusHighlightTextField`: aligns texts and underline with that field. */
  isOnPanel?: boolean;
  /** The outermost view of the field. Use it to measure the field or to scroll to it. */
  ref?: Ref<View>;
  containerStyle?: LayoutStyle;
}

/** Looks like a text field; a tap opens the list of its options. */
export function DropdownField<T extends string | number>({
  label = '',
  data,
  value,
  nameOf = String,
  onChange,
  error,
  accessibilityLabel,
  isOnPanel,
  ref,
  containerStyle,
}: DropdownFieldProps<T>) {
  const [isOpen, setOpen] = useState(false);
  const reportFocus = useReportFocus();
  const text = value == null ? '' : nameOf(value);
  const title = label.toUpperCase();
  const restingColor = error ? colors.error : colors.ink;
  // On a panel, the label of an empty field turns red with an error. Once there is a text, the
  // label stays grey, and only the underline and the message show the error.
  const labelColor = isOnPanel && text === '' ? restingColor : colors.secondaryText;

  return (
    <View>
      <Touchable
        ref={ref}
        accessibilityLabel={accessibilityLabel}
        spokenLabel={label || undefined}
        accessibilityValue={{ text }}
        onPress={() => {
          reportFocus();
          setOpen(true);
        }}
        style={[styles.box, isOnPanel && styles.panelBox, error ? styles.wrong : null, containerStyle]}
      >
        <Animated.View
          pointerEvents="none"
          style={[
            styles.label,
            rising,
            text === '' && (isOnPanel ? styles.restingPanelLabel : styles.restingLabel),
          ]}
        >
          <Text size={13} color={labelColor} numberOfLines={1}>
            {title}
          </Text>
        </Animated.View>
        <Text numberOfLines={1}>{text}</Text>
        <View style={[styles.arrow, isOnPanel && styles.panelArrow]}>
          <Picture name="arrow-down-white" tint={colors.ink} />
        </View>
      </Touchable>
      {error ? (
        <Text size={12} color={colors.error} style={styles.error} accessibilityLiveRegion="polite">
          {error}
        </Text>
      ) : null}
      {isOpen && (
        <Overlay onClose={() => setOpen(false)}>
          <OptionSheet
            title={title}
            data={data}
            value={String(value ?? '')}
            nameOf={nameOf}
            onSelect={option => {
              onChange?.(option);
              setOpen(false);
            }}
            onClose={() => setOpen(false)}
          />
        </Overlay>
      )}
    </View>
  );
}

/**
 * Works because the label is one view that stays mounted: the resting styles add a transform, and
 * removing it lets the label glide to the top.
 */
const rising: CSSTransitionProperties = { transitionProperty: 'transform', transitionDuration: 300 };

/**
 * Each resting label lists the translation before the scale, so the 23 points are not scaled; the
 * other way round, they would become 28.75. On a panel, the scale of 15 / 13 enlarges the label
 * from size 13 to 15. The panel box is 15 points higher but has 15 points of lower padding, so the
 * text stays at the same distance from the top and only the underline moves down.
 */
const styles = StyleSheet.create({
  box: {
    height: 50,
    paddingTop: 15,
    paddingLeft: 15,
    paddingRight: 30,
    borderBottomWidth: 1,
    borderColor: colors.hairline,
    justifyContent: 'center',
  },
  panelBox: { height: 65, marginTop: 15, paddingBottom: 15 },
  wrong: { borderColor: colors.error },
  label: { position: 'absolute', top: 0, left: 15, right: 30, transformOrigin: 'left' },
  restingLabel: { transform: [{ translateY: 23 }, { scale: 1.25 }] },
  restingPanelLabel: { transform: [{ translateY: 24.5 }, { scale: 15 / 13 }] },
  arrow: { position: 'absolute', top: 15, bottom: 0, right: 5, justifyContent: 'center' },
  panelArrow: { bottom: 15, right: 13 },
  error: { marginVertical: 6, marginHorizontal: 15 },
});
