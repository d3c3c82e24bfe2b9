import { useRef, useState } from 'react';
import { usePause } from '@/ui';

/** Milliseconds that a text must stand still before the catalogue is searched for it. */
const PAUSE_MS = 1000;

const isSame = (one: string, other: string) => one.trim().toLowerCase() === other.trim().toLowerCase();

/**
 * Searches a catalogue for what is being typed. `matches` is undefined until something was searched, and
 * again when the text is gone. A failed search leaves the matches of the one before.
 */
export function useMatches(search: (text: string) => Promise<readonly string[]>) {
  const [matches, setMatches] = useState<readonly string[]>();
  const [isSearching, setSearching] = useState(false);
  /** Counts up, so that the answer to an earlier text is known as such. */
  const round = useRef(0);

  const pause = usePause<string>(PAUSE_MS, async text => {
    const own = ++round.current;
    setSearching(true);
    const found = await search(text).catch(() => undefined);
    if (own !== round.current) return;
    setSearching(false);
    if (found) setMatches(found);
  });

  const stop = () => {
    pause.cancel();
    round.current++;
    setSearching(false);
  };
  return {
    matches,
    isSearching,
    stop,
    find: (text: string) => {
      if (text) return pause.later(text);
      stop();
      setMatches(undefined);
    },
    /** The catalogue's spelling of a text, where only letter case differs. */
    spell: (text: string) =>
      matches?.find(name => name === text) ?? matches?.findLast(name => isSame(name, text)) ?? text.trim(),
  };
}
