import { useEffect, useEffectEvent } from 'react';
import { BackHandler } from 'react-native';

/**
 * While the component is mounted, Android's Back calls `onBack` and does nothing else. In browsers, the
 * Escape key calls `onBack`. If several mounted components use this hook, only the one that was mounted last
 * reacts.
 */
export function useBackOrEscape(onBack: () => void): void {
  const handleBack = useEffectEvent(onBack);
  useEffect(() => {
    const listener = BackHandler.addEventListener('hardwareBackPress', () => {
      handleBack();
      return true;
    });
    return () => listener.remove();
  }, []);
}
