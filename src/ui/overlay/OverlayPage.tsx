import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import Animated, { SlideInDown, SlideInUp, SlideOutDown, SlideOutUp } from 'react-native-reanimated';
import { absoluteFillStyle, colors } from '../theme';
import { Overlay } from './Overlay';
import { useBackOrEscape } from './useBackOrEscape';
import { useDialogProps } from './useDialogProps';

interface PageProps {
  /** The name of the page for screen readers. */
  title: string;
  /** Called by Android's Back. */
  onBack: () => void;
  /** By default, the page slides in from below. */
  slidesFromTop?: boolean;
  children: ReactNode;
}

/** A page that slides in over the whole app. */
export const OverlayPage = (props: PageProps) => (
  <Overlay onClose={props.onBack}>
    <OpenPage {...props} />
  </Overlay>
);

function OpenPage({ title, onBack, slidesFromTop, children }: PageProps) {
  const dialog = useDialogProps(title);
  useBackOrEscape(onBack);
  return (
    <Animated.View
      entering={(slidesFromTop ? SlideInUp : SlideInDown).duration(300)}
      exiting={(slidesFromTop ? SlideOutUp : SlideOutDown).duration(300)}
      style={styles.page}
      {...dialog}
    >
      {children}
    </Animated.View>
  );
}

const styles = StyleSheet.create({ page: { ...absoluteFillStyle, backgroundColor: colors.ground } });
