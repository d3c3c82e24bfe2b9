import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import Animated from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { type EntranceAnimation, FormScrollView, isSmallScreen, Text, useEntranceAnimation } from '@/ui';

interface StepPageProps {
  title: string;
  /** Where the page slides in from: the side for a question, below for the pages after the questions. */
  from: keyof typeof entrances;
  /** May be a function, which receives whether the page is still sliding in. */
  children: ReactNode | ((isArriving: boolean) => ReactNode);
}

/**
 * One page of the registration. It ignores taps while it slides in, as they were meant for the previous page.
 */
export function StepPage({ title, from, children }: StepPageProps) {
  const entrance = useEntranceAnimation(entrances[from]);
  const { bottom } = useSafeAreaInsets();
  const isArriving = entrance !== undefined;
  return (
    <Animated.View pointerEvents={isArriving ? 'none' : 'auto'} style={[styles.page, entrance]}>
      <FormScrollView
        bottomOffset={roomForButton}
        contentContainerStyle={[styles.content, { paddingBottom: 15 + bottom }]}
      >
        <Text kind="bodyLightText" size={isSmallScreen ? 24 : 30} align="center" role="heading">
          {title}
        </Text>
        {typeof children === 'function' ? children(isArriving) : children}
      </FormScrollView>
    </Animated.View>
  );
}

/**
 * The space kept between the focused field and the keyboard, so that the button below the field stays
 * visible.
 */
const roomForButton = 130;

const sliding = (translateX: number, translateY: number, animationDuration: number): EntranceAnimation => ({
  animationName: {
    from: { opacity: 0, transform: [{ translateX }, { translateY }] },
    to: { opacity: 1, transform: [{ translateX: 0 }, { translateY: 0 }] },
  },
  animationDelay: 0,
  animationDuration,
  animationTimingFunction: 'ease-out',
});
const entrances = { side: sliding(60, 0, 350), below: sliding(0, 400, 700) };

const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { padding: 15, paddingTop: 30, gap: 25 },
});
