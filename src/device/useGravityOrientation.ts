import { Accelerometer } from 'expo-sensors';
import { useEffect, useEffectEvent } from 'react';
import { Platform } from 'react-native';
import { logger } from '@/lib/log';

const log = logger('abodely-mobile.util');

const INTERVAL_MS = 200;

/** Where the upper edge of the phone points. */
export type GravityOrientation = 'TOP' | 'LEFT' | 'RIGHT' | 'DOWN';

/** From the pull along the screen's axes. iOS reports it with the opposite sign. */
export function gravityOrientation(x: number, y: number, isIos: boolean): [GravityOrientation, number] {
  const angle = (180 * Math.atan2(y, x)) / Math.PI;
  if (angle > 135 || angle <= -135) return [isIos ? 'LEFT' : 'RIGHT', angle];
  if (angle > 45) return [isIos ? 'DOWN' : 'TOP', angle];
  if (angle > -45) return [isIos ? 'RIGHT' : 'LEFT', angle];
  return [isIos ? 'TOP' : 'DOWN', angle];
}

/** Tells how the phone is held, also while the screen's orientation is locked. Silent without a sensor, as in browsers. */
export function useGravityOrientation(onReading: (orientation: GravityOrientation, angle: number) => void) {
  const report = useEffectEvent(onReading);
  useEffect(() => {
    if (Platform.OS === 'web') return;
    let subscription: { remove: () => void } | undefined;
    let mounted = true;
    Accelerometer.isAvailableAsync()
      .then(available => {
        if (!available || !mounted) return;
        // An iPhone would tell a hundred times a second.
        Accelerometer.setUpdateInterval(INTERVAL_MS);
        subscription = Accelerometer.addListener(({ x, y }) =>
          report(...gravityOrientation(x, y, Platform.OS === 'ios')),
        );
      })
      .catch(error => log.error('Error subscribing to gravity sensor', error));
    return () => {
      mounted = false;
      subscription?.remove();
    };
  }, []);
}
