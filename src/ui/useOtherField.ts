/**
 * Tells a field with suggestions that somebody goes on to another one. That it lost the focus does not say so: a tap
 * on the suggestions takes it, too.
 */
import { createContext, use, useEffect, useEffectEvent, useId } from 'react';

const SuggestingContext = createContext<string | undefined>(undefined);
/** Stands around the input of such a field. */
export const Suggesting = SuggestingContext.Provider;

const watchers = new Set<(field: string | undefined) => void>();

/** Each field calls this when somebody begins to use it. */
export function useTellUse(): () => void {
  const field = use(SuggestingContext);
  return () => {
    for (const watcher of watchers) watcher(field);
  };
}

/** Gives the `value` for `Suggesting`. */
export function useOtherField(onOther: () => void): string {
  const own = useId();
  const tell = useEffectEvent((field: string | undefined) => field !== own && onOther());
  useEffect(() => {
    const watcher = (field: string | undefined) => void tell(field);
    watchers.add(watcher);
    return () => {
      watchers.delete(watcher);
    };
  }, []);
  return own;
}
