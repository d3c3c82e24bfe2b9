import { useEffect, useEffectEvent } from 'react';

const backHandlers: (() => void)[] = [];

/**
 * While the component is mounted, the Escape key calls `onBack`. If several mounted components use this hook,
 * only the one that was mounted last reacts.
 */
export function useBackOrEscape(onBack: () => void): void {
  const handleBack = useEffectEvent(onBack);
  useEffect(() => {
    const ownHandler = () => handleBack();
    const onKey = (event: KeyboardEvent) => {
      if (event.key === 'Escape' && backHandlers.at(-1) === ownHandler) ownHandler();
    };
    backHandlers.push(ownHandler);
    // Listens during the capture phase, because text fields stop their key events from bubbling.
    window.addEventListener('keydown', onKey, true);
    return () => {
      backHandlers.splice(backHandlers.indexOf(ownHandler), 1);
      window.removeEventListener('keydown', onKey, true);
    };
  }, []);
}
