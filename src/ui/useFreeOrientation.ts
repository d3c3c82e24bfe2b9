import { useEffect } from 'react';
import { lockToPortrait, unlockAllOrientations } from '@/device/orientation';
import { isTablet } from './theme';

/** Allows the screen to rotate while this component is mounted. Otherwise phones are locked to portrait. */
export function useFreeOrientation(): void {
  useEffect(() => {
    unlockAllOrientations();
    return () => {
      if (!isTablet) lockToPortrait();
    };
  }, []);
}
