/*
 * Fires the confetti on mounting and reports the end with its own timer, after 2.7 seconds. For
 * another burst, mount the component anew.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import ConfettiCannon from 'react-native-confetti-cannon';

/** One burst of confetti, at the lower edge of the parent view. */
export function Confetti({ onAnimationFinished }: { onAnimationFinished?: () => void }) {
  const { width } = useWindowDimensions();
  // Shuffled in the initializer, so that the colours keep their order when the component renders
  // again.
  const [ownColors] = useState(() => shuffle(confettiColors));
  // Lets the timer call the latest callback although the effect runs only on mounting. As a
  // dependency, a new callback would restart the 2.7 seconds. After an early unmount, the callback
  // is not called.
  const finish = useEffectEvent(() => onAnimationFinished?.());
  useEffect(() => {
    const timer = setTimeout(() => finish(), 2700);
    return () => clearTimeout(timer);
  }, []);
  return (
    <View pointerEvents="none" style={styles.ground}>
      <ConfettiCannon
        count={80}
        explosionSpeed={200}
        fallSpeed={1500}
        origin={{ x: width / 2, y: 0 }}
        fadeOut
        colors={ownColors}
      />
    </View>
  );
}

const confettiColors = [
  '#e67e22',
  '#2ecc71',
  '#3498db',
  '#84AAC2',
  '#E6D68D',
  '#F67933',
  '#42A858',
  '#4F50A2',
  '#A86BB7',
  '#e74c3c',
  '#1abc9c',
];

function shuffle<T>(items: readonly T[]): T[] {
  // The swaps below work on a copy, because `confettiColors` is shared by all bursts.
  const shuffled = [...items];
  for (let last = shuffled.length - 1; last > 0; last--) {
    const other = Math.floor(Math.random() * (last + 1));
    [shuffled[last], shuffled[other]] = [shuffled[other]!, shuffled[last]!];
  }
  return shuffled;
}

const styles = StyleSheet.create({
  ground: { position: 'absolute', left: 0, right: 0, bottom: 0, alignItems: 'center' },
});
