import { useEffect } from 'react';
import { lockToPortrait, unlockAllOrientations } from '@/device/orientation';
import { isTablet } from './theme';

/** The screen may be turned while this component is there. Phones are held to portrait otherwise. */
export function useFreeOrientation(): void {
  useEffect(() => {
    unlockAllOrientations();
    return () => {
      if (!isTablet) lockToPortrait();
    };
  }, []);
}
