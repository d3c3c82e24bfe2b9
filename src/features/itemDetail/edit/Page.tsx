/*
 * Shows its children on a page that slides up over the app and slides down again when it is
 * removed. `Page` supplies the overlay, and `OpenPage` inside it the animation, the dialog props
 * and the handling of Back.
 */
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import Animated, { SlideInDown, SlideOutDown } from 'react-native-reanimated';
import { absoluteFillStyle, colors, Overlay, useBackRequest, useDialog } from '@/ui';

interface PageProps {
  /** Its name for screen readers. */
  title: string;
  /** Android's Back. */
  onBack: () => void;
  children: ReactNode;
}

/** Slides in over the whole app. */
export const Page = (props: PageProps) => (
  <Overlay>
    <OpenPage {...props} />
  </Overlay>
);

function OpenPage({ title, onBack, children }: PageProps) {
  const dialog = useDialog(title);
  // Back only calls the owner. The page stays until the owner stops rendering it.
  useBackRequest(onBack);
  return (
    <Animated.View
      entering={SlideInDown.duration(300)}
      exiting={SlideOutDown.duration(300)}
      style={styles.page}
      {...dialog}
    >
      {children}
    </Animated.View>
  );
}

const styles = StyleSheet.create({ page: { ...absoluteFillStyle, backgroundColor: colors.ground } });
