import { useRef, useState } from 'react';
import { useDebounce } from './useDebounce';

/** Milliseconds that a text must stand still before it is searched. */
const PAUSE_MS = 1000;

/** Drops the text that waits, whichever field it stands in: whoever types elsewhere is done with it. */
let dropWaiting = () => {};

/** Searches for what is being typed. `found` is undefined until something was; a failed search changes nothing. */
export function useSearchAsYouType<R>(search: (text: string) => Promise<R>) {
  const [results, setResults] = useState<R>();
  const [isSearching, setSearching] = useState(false);
  /** Counts up, so that the answer to an earlier text is known as such. */
  const latestSearch = useRef(0);

  const searchNow = async (text: string) => {
    const searchNumber = ++latestSearch.current;
    setSearching(true);
    const answer = await search(text).catch(() => undefined);
    if (searchNumber !== latestSearch.current) return;
    setSearching(false);
    if (answer !== undefined) setResults(answer);
  };
  const debounce = useDebounce(PAUSE_MS, searchNow);
  const stop = () => {
    debounce.cancel();
    latestSearch.current++;
    setSearching(false);
  };
  return {
    results,
    isSearching,
    searchNow,
    searchAfterPause: (text: string) => {
      dropWaiting();
      dropWaiting = debounce.cancel;
      debounce.schedule(text);
    },
    /** Searches no more, and keeps what was found. */
    stop,
    clear: () => {
      stop();
      setResults(undefined);
    },
  };
}
