/*
 * Draws a full-screen page with a heading, a message, an optional link, a retry button and a close
 * button. The exported component supplies only the `Overlay`; the page itself is a child of it, so
 * its hooks run inside that overlay. One `onClose` serves the overlay, the close button and
 * `useBackOrEscape`. The page keeps no state and never hides itself: it goes away when the parent
 * stops rendering it.
 */
import { ScrollView, StyleSheet } from 'react-native';
import Animated, { FadeIn, FadeOut } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { PrimaryButton } from './Buttons';
import { Overlay } from './overlay/Overlay';
import { useBackOrEscape } from './overlay/useBackOrEscape';
import { useDialogProps } from './overlay/useDialogProps';
import { Picture } from './Picture';
import { Text } from './Text';
import { Touchable } from './Touchable';
import { absoluteFillStyle, colors } from './theme';

export interface NoConnectionPageProps {
  message: string;
  /** Opens a page with more information. The link to it shows only if this function is given. */
  onLearnMore?: () => void;
  /**
   * Called by the TRY AGAIN button alone. The page still covers the app afterwards unless the
   * parent removes it.
   */
  onRetry: () => void;
  onClose: () => void;
}

/** Covers the app when something could not be saved for lack of a connection. */
export const NoConnectionPage = (props: NoConnectionPageProps) => (
  <Overlay onClose={props.onClose}>
    <OpenPage {...props} />
  </Overlay>
);

/**
 * Both the visible heading and the argument of `useDialogProps`, so the two cannot drift apart.
 */
const title = 'No Connection?';

function OpenPage({ message, onLearnMore, onRetry, onClose }: NoConnectionPageProps) {
  // The insets become the page's padding, but padding does not move an absolutely positioned
  // child. The close button therefore adds `top` itself: with an inset of 47 it sits at 77.
  const { top, bottom } = useSafeAreaInsets();
  const dialog = useDialogProps(title);
  useBackOrEscape(onClose);
  return (
    <Animated.View
      entering={FadeIn}
      exiting={FadeOut}
      style={[styles.page, { paddingTop: top, paddingBottom: bottom }]}
      {...dialog}
    >
      <ScrollView bounces={false} style={styles.scroll} contentContainerStyle={styles.content}>
        <Text kind="bodyLightText" size={46} color={colors.teal} align="center" style={styles.title}>
          {title}
        </Text>
        <Picture name="no-connection" />
        <Text size={20} color={colors.ground} align="center" style={styles.message}>
          {message}
        </Text>
        {onLearnMore && (
          <Touchable role="link" onPress={onLearnMore}>
            <Text size={20} color="#51B8FD" align="center" style={styles.link}>
              Learn more.
            </Text>
          </Touchable>
        )}
      </ScrollView>
      <PrimaryButton onDark content="TRY AGAIN" onPress={onRetry} style={styles.retry} />
      <Touchable
        accessibilityLabel="Close"
        hitSlop={15}
        onPress={onClose}
        style={[styles.close, { top: top + 30 }]}
      >
        <Picture name="no-connection-close" tint={colors.surface} />
      </Touchable>
    </Animated.View>
  );
}

/**
 * `scroll` takes the height that the retry button leaves, so a long message scrolls while the
 * button stays at the bottom.
 */
const styles = StyleSheet.create({
  page: { ...absoluteFillStyle, backgroundColor: colors.ink },
  scroll: { flex: 1 },
  content: { alignItems: 'center' },
  title: { marginTop: 50, marginBottom: 39 },
  message: { marginTop: 20, marginHorizontal: 15 },
  link: { marginTop: 10 },
  retry: { margin: 15 },
  close: { position: 'absolute', right: 10 },
});
