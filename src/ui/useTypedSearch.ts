import { useRef, useState } from 'react';
import { usePause } from './usePause';

/** Milliseconds that a text must stand still before it is searched. */
const PAUSE_MS = 1000;

/** Drops the text that waits, whichever field it stands in: whoever types elsewhere is done with it. */
let dropWaiting = () => {};

/** Searches for what is being typed. `found` is undefined until something was; a failed search changes nothing. */
export function useTypedSearch<R>(search: (text: string) => Promise<R>) {
  const [found, setFound] = useState<R>();
  const [isSearching, setSearching] = useState(false);
  /** Counts up, so that the answer to an earlier text is known as such. */
  const round = useRef(0);

  const find = async (text: string) => {
    const own = ++round.current;
    setSearching(true);
    const answer = await search(text).catch(() => undefined);
    if (own !== round.current) return;
    setSearching(false);
    if (answer !== undefined) setFound(answer);
  };
  const pause = usePause(PAUSE_MS, find);
  const stop = () => {
    pause.cancel();
    round.current++;
    setSearching(false);
  };
  return {
    found,
    isSearching,
    find,
    findLater: (text: string) => {
      dropWaiting();
      dropWaiting = pause.cancel;
      pause.later(text);
    },
    /** Searches no more, and keeps what was found. */
    stop,
    clear: () => {
      stop();
      setFound(undefined);
    },
  };
}
