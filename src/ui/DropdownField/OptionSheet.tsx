/*
 * Presents a titled set of choices as a dialog and reports either a pick or a dismissal to its
 * parent. Two flags drive the backdrop: it is dark only after mounting and before closing. A
 * dismissal first fades the backdrop and then calls `onClose` after one step, whereas a pick goes
 * straight to `onSelect`. The sheet never hides itself, so the parent has to stop rendering it in
 * both cases.
 */
import { BlurView } from 'expo-blur';
import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import Animated, { SlideInDown, SlideOutDown } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useBackOrEscape } from '../overlay/useBackOrEscape';
import { useDialogProps } from '../overlay/useDialogProps';
import { Text } from '../Text';
import { Touchable } from '../Touchable';
import { absoluteFillStyle, colors } from '../theme';

interface OptionSheetProps<T> {
  title: string;
  data: readonly T[];
  /**
   * Compared with `String(option)`, so the number 3 is marked as chosen when this is "3". If no
   * option matches, no dot appears.
   */
  value: string;
  /**
   * Gives the visible text only. The option itself serves as the React key, so `data` must not
   * contain duplicates.
   */
  nameOf: (option: T) => string;
  onSelect: (option: T) => void;
  onClose: () => void;
}

/**
 * A list of options that slides in over the app. Then the background turns dark. If the user closes the list
 * without a choice, the background turns clear again before the list slides out.
 */
export function OptionSheet<T extends string | number>({
  title,
  data,
  value,
  nameOf,
  ...props
}: OptionSheetProps<T>) {
  const { onSelect, onClose } = props;
  const [isDark, setDark] = useState(false);
  const [isClosing, setClosing] = useState(false);
  const insets = useSafeAreaInsets();
  // Sets the panel's upper margin: 36% of the height, at most 300. A window 800 high gives 288,
  // one 900 high gives 300 instead of 324.
  const { height } = useWindowDimensions();

  // Shared by the backdrop, the Close button and `useBackOrEscape`. Once the sheet has rendered as
  // closing, further calls return early, so `onClose` is not scheduled again.
  const close = () => {
    if (isClosing) return;
    setClosing(true);
    setTimeout(onClose, step);
  };
  const dialog = useDialogProps(title);
  useBackOrEscape(close);
  // The first render must use `clear`: the transition needs a change of opacity from 0 to 1 to
  // animate.
  useEffect(() => setDark(true), []);

  return (
    <Animated.View
      entering={SlideInDown.duration(step)}
      exiting={SlideOutDown.duration(step)}
      style={absoluteFillStyle}
      {...dialog}
    >
      <Animated.View style={[absoluteFillStyle, isDark && !isClosing ? dark : clear]}>
        <BlurView tint="dark" intensity={90} style={styles.backdrop} />
      </Animated.View>
      <Touchable role="none" accessible={false} focusable={false} onPress={close} style={absoluteFillStyle} />
      <View pointerEvents="none" style={styles.title}>
        <Text kind="probaLightText" size={20} color={colors.surface}>
          {title}
        </Text>
      </View>
      <View style={[styles.panel, { marginTop: Math.min(300, height * 0.36) }]}>
        <ScrollView contentContainerStyle={styles.options}>
          {data.map(option => (
            <Touchable
              key={option}
              role="radio"
              aria-checked={String(option) === value}
              onPress={() => onSelect(option)}
              style={styles.option}
            >
              {String(option) === value && <View style={styles.dot} />}
              <Text size={20}>{nameOf(option)}</Text>
            </Touchable>
          ))}
        </ScrollView>
      </View>
      <Touchable onPress={close} style={[styles.close, { paddingBottom: 15 + insets.bottom }]}>
        <Text size={20} color={colors.surface} style={styles.closeText}>
          Close
        </Text>
      </Touchable>
    </Animated.View>
  );
}

/** The duration of each step of the animation, in milliseconds. */
const step = 300;
/**
 * Has no delay, so closing fades at once and is done when the timer in `close` fires. `step`,
 * `clear` and `dark` must keep this order, because each is read while the module loads.
 */
const clear = { opacity: 0, transitionProperty: 'opacity', transitionDuration: step } as const;
/** The delay lets the sheet slide in first. */
const dark = { ...clear, opacity: 1, transitionDelay: step } as const;

/**
 * The dot's `left: -12` puts it in the 20-point padding of the list, 8 points from the panel's
 * edge, so marking an option does not shift its text.
 */
const styles = StyleSheet.create({
  backdrop: { flex: 1 },
  title: { position: 'absolute', top: 100, left: 0, right: 0, alignItems: 'center' },
  panel: {
    flex: 1,
    marginBottom: 100,
    marginHorizontal: 20,
    backgroundColor: colors.surface,
    borderRadius: 3,
    boxShadow: '0 6px 6px rgba(0, 0, 0, 0.3)',
  },
  options: { paddingTop: 20, paddingHorizontal: 20 },
  option: { paddingBottom: 20, justifyContent: 'center' },
  dot: {
    position: 'absolute',
    left: -12,
    top: 9,
    width: 6,
    height: 6,
    borderRadius: 3,
    backgroundColor: colors.teal,
  },
  close: { position: 'absolute', bottom: 0, left: 0, right: 0, alignItems: 'center', paddingTop: 15 },
  closeText: { textDecorationLine: 'underline' },
});
