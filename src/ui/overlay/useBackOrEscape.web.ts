import { useEffect, useEffectEvent } from 'react';

const backHandlers: (() => void)[] = [];

/** While mounted, Escape does this and nothing else; the latest one mounted comes first. */
export function useBackOrEscape(onBack: () => void): void {
  const handleBack = useEffectEvent(onBack);
  useEffect(() => {
    const ownHandler = () => handleBack();
    const onKey = (event: KeyboardEvent) => {
      if (event.key === 'Escape' && backHandlers.at(-1) === ownHandler) ownHandler();
    };
    backHandlers.push(ownHandler);
    // On the way down: a text field keeps its keys from whoever is above it.
    window.addEventListener('keydown', onKey, true);
    return () => {
      backHandlers.splice(backHandlers.indexOf(ownHandler), 1);
      window.removeEventListener('keydown', onKey, true);
    };
  }, []);
}
