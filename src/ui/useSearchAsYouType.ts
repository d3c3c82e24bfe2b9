import { useRef, useState } from 'react';
import { useDebounce } from './useDebounce';

/** The search starts after a pause in typing of this many milliseconds. */
const PAUSE_MS = 1000;

/**
 * Cancels a search that is still waiting for a pause in typing. All fields of the app share this variable, so
 * typing in one field cancels the waiting search of another.
 */
let dropWaiting = () => {};

/**
 * Searches while the user is typing. `results` is undefined until a search has succeeded. A failed search
 * leaves it unchanged.
 */
export function useSearchAsYouType<R>(search: (text: string) => Promise<R>) {
  const [results, setResults] = useState<R>();
  const [isSearching, setSearching] = useState(false);
  /** Increases with each search, so that a late answer to an earlier one can be ignored. */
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
    /** Cancels the search, but keeps the results. */
    stop,
    clear: () => {
      stop();
      setResults(undefined);
    },
  };
}
