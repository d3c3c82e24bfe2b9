import { Accelerometer } from 'expo-sensors';
import { useEffect, useEffectEvent } from 'react';
import { Platform } from 'react-native';
import { logger } from '@/lib/log';

const log = logger('abodely-mobile.util');

const INTERVAL_MS = 200;

/** Where the upper edge of the phone points. */
export type GravityOrientation = 'TOP' | 'LEFT' | 'RIGHT' | 'DOWN';

/**
 * Derives the orientation, and an angle in degrees, from the acceleration along the screen's x and y axes.
 * iOS reports the acceleration with the opposite sign.
 */
export function gravityOrientation(x: number, y: number, isIos: boolean): [GravityOrientation, number] {
  const angle = (180 * Math.atan2(y, x)) / Math.PI;
  if (angle > 135 || angle <= -135) return [isIos ? 'LEFT' : 'RIGHT', angle];
  if (angle > 45) return [isIos ? 'DOWN' : 'TOP', angle];
  if (angle > -45) return [isIos ? 'RIGHT' : 'LEFT', angle];
  return [isIos ? 'TOP' : 'DOWN', angle];
}

/**
 * Reports how the phone is held, even while the screen's orientation is locked. Without a sensor, as in
 * browsers, `onReading` is never called.
 */
export function useGravityOrientation(onReading: (orientation: GravityOrientation, angle: number) => void) {
  const report = useEffectEvent(onReading);
  useEffect(() => {
    if (Platform.OS === 'web') return;
    let subscription: { remove: () => void } | undefined;
    let mounted = true;
    Accelerometer.isAvailableAsync()
      .then(available => {
        if (!available || !mounted) return;
        // By default an iPhone would report a hundred times a second.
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
