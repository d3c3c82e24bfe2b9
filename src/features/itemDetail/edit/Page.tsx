import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import Animated, { SlideInDown, SlideOutDown } from 'react-native-reanimated';
import { absoluteFillStyle, colors, Overlay, useBackRequest } from '@/ui';

interface PageProps {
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

function OpenPage({ onBack, children }: PageProps) {
  useBackRequest(onBack);
  return (
    <Animated.View
      entering={SlideInDown.duration(300)}
      exiting={SlideOutDown.duration(300)}
      style={styles.page}
      role="dialog"
      aria-modal
    >
      {children}
    </Animated.View>
  );
}

const styles = StyleSheet.create({ page: { ...absoluteFillStyle, backgroundColor: colors.ground } });
