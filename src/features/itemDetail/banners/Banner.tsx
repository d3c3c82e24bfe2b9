/*
 * Draws a notice with an icon, a title, an optional description and an optional row of buttons.
 * Callers choose the ground and text colours, and for each button a named look, from which its
 * three colours are taken.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors, labelProps, Text, Touchable } from '@/ui';

interface BannerAction {
  /**
   * Also serves as the React key, so two buttons of one banner must not share a label.
   */
  label: string;
  /**
   * Tied to the keys of `looks`: a look added there can be used here at once.
   */
  look: keyof typeof looks;
  onPress: () => void;
  /**
   * Blocks the press through Touchable and also dims the button.
   */
  disabled?: boolean;
  accessibilityLabel?: string;
}

interface BannerProps {
  icon: ReactNode;
  background: string;
  /** The colour of the title and the description. */
  color?: string;
  title: string;
  /**
   * Absent, null and empty texts are all left out, without an empty line or gap.
   */
  description?: string | null;
  /**
   * If absent, the row is not drawn.
   */
  actions?: readonly BannerAction[];
  /** The buttons fill the whole row. */
  hasWideActions?: boolean;
}

/**
 * Filled buttons have a border in their own colour, so they are exactly as large as outlined ones.
 */
const looks = {
  dark: { background: colors.black, border: colors.black, text: colors.surface },
  light: { background: colors.surface, border: colors.surface, text: colors.black },
  /** Used on dark banners. */
  outlined: { background: colors.black, border: colors.surface, text: colors.surface },
};

/** A notice at the top of the item's screen: what needs attention, and buttons to deal with it. */
export const Banner = ({ color = colors.black, ...props }: BannerProps) => (
  <View style={[styles.banner, { backgroundColor: props.background }]}>
    <View style={styles.icon}>{props.icon}</View>
    <View style={styles.content}>
      <Text
        kind="probaSemiboldText"
        size={17}
        color={color}
        {...labelProps('asset-status-processing-banner-form')}
      >
        {props.title}
      </Text>
      {props.description ? <Text color={color}>{props.description}</Text> : null}
    </View>
    {props.actions && (
      <View style={styles.actions}>
        {props.actions.map(({ label, look, ...action }) => (
          <Touchable
            key={label}
            {...action}
            style={[
              styles.action,
              props.hasWideActions && styles.wide,
              { backgroundColor: looks[look].background, borderColor: looks[look].border },
              action.disabled && styles.disabled,
            ]}
          >
            <Text kind="probaBoldText" size={14} color={looks[look].text} align="center">
              {label}
            </Text>
          </Touchable>
        ))}
      </View>
    )}
  </View>
);

/**
 * `actions` takes the full width, which together with `flexWrap` moves the buttons below the icon
 * and the text. With `wide` they share that row equally; otherwise they sit at its right end.
 */
const styles = StyleSheet.create({
  banner: { flexDirection: 'row', flexWrap: 'wrap', padding: 15, gap: 10 },
  icon: { width: 30, alignItems: 'center' },
  content: { flex: 1, gap: 4 },
  actions: { width: '100%', flexDirection: 'row', justifyContent: 'flex-end', gap: 10, marginTop: 5 },
  action: { minHeight: 40, paddingHorizontal: 15, borderWidth: 1, borderRadius: 2, justifyContent: 'center' },
  wide: { flex: 1 },
  disabled: { opacity: 0.5 },
});
