import { useEffect, useEffectEvent } from 'react';
import { BackHandler } from 'react-native';

/** While mounted, Android's Back does this and nothing else; the latest one mounted comes first. */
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
