import { useEffect, useEffectEvent } from 'react';

const waiting: (() => void)[] = [];

/** While mounted, Escape does this and nothing else; the latest one mounted comes first. */
export function useBackRequest(onBack: () => void): void {
  const answer = useEffectEvent(onBack);
  useEffect(() => {
    const own = () => answer();
    const onKey = (event: KeyboardEvent) => {
      if (event.key === 'Escape' && waiting.at(-1) === own) own();
    };
    waiting.push(own);
    // On the way down: a text field keeps its keys from whoever is above it.
    window.addEventListener('keydown', onKey, true);
    return () => {
      waiting.splice(waiting.indexOf(own), 1);
      window.removeEventListener('keydown', onKey, true);
    };
  }, []);
}
