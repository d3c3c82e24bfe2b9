import { StatusBar } from 'expo-status-bar';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { goBack } from '@/routes';
import { useSub } from '@/store';
import { IconButton } from './IconButton';
import { LoadingBar } from './LoadingBar';
import { labelProps } from './labelProps';
import { Text } from './Text';
import { absoluteFillStyle, colors } from './theme';

export interface ScreenHeaderProps {
  /** A text, or a component that replaces it. */
  title?: ReactNode;
  /** If omitted, the back button shows. null shows nothing. */
  left?: ReactNode;
  right?: ReactNode;
  /** Shows or hides the loading bar. If omitted, the bar shows while the app loads or saves anything. */
  loading?: boolean;
  accessibilityLabel?: string;
}

export function ScreenHeader({
  title,
  left = <BackButton />,
  right,
  loading,
  accessibilityLabel,
}: ScreenHeaderProps) {
  const isAppLoading = useSub('content-loading');
  const { top } = useSafeAreaInsets();
  return (
    <View {...labelProps(accessibilityLabel)} style={[styles.bar, { paddingTop: top }]}>
      <StatusBar style="dark" />
      <View style={styles.row}>
        <View pointerEvents="box-none" style={styles.title}>
          {typeof title === 'string' ? (
            <Text kind="displaySemiboldText" size={14} align="center" numberOfLines={2} role="heading">
              {title}
            </Text>
          ) : (
            title
          )}
        </View>
        {left ?? <View style={styles.placeholder} />}
        {right ?? <View style={styles.placeholder} />}
      </View>
      <View style={styles.loading}>{(loading ?? isAppLoading) && <LoadingBar />}</View>
    </View>
  );
}

export const BackButton = ({ onPress = goBack }: { onPress?: () => void }) => (
  <IconButton icon="nav-back" accessibilityLabel="nav-back-button" onPress={onPress} />
);
/** A button with an X. If it should close several screens at once, pass `onPress`. */
export const CloseButton = ({
  onPress = goBack,
  accessibilityLabel = 'nav-x-back-button',
  disabled = false,
}) => (
  <IconButton
    icon="nav-close"
    accessibilityLabel={accessibilityLabel}
    disabled={disabled}
    onPress={onPress}
  />
);

const styles = StyleSheet.create({
  bar: { backgroundColor: colors.surface, boxShadow: '2px 1px 4px rgba(153, 153, 153, 0.5)', zIndex: 1 },
  row: { minHeight: 64, flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center' },
  title: {
    ...absoluteFillStyle,
    // Keeps the title between the buttons. On narrow phones, a long title takes two lines.
    paddingHorizontal: 65,
    alignItems: 'center',
    justifyContent: 'center',
  },
  placeholder: { width: 30, height: 30 },
  loading: { height: 3 },
});
