/**
 * Tells a field with suggestions that somebody goes on to another one. That it lost the focus does not say so: a tap
 * on the suggestions takes it, too.
 */
import { createContext, use, useEffect, useEffectEvent, useId } from 'react';

const SuggestionFieldContext = createContext<string | undefined>(undefined);
/** Stands around the input of such a field. */
export const SuggestionFieldProvider = SuggestionFieldContext.Provider;

const watchers = new Set<(field: string | undefined) => void>();

/** Each field calls this when somebody begins to use it. */
export function useReportFocus(): () => void {
  const field = use(SuggestionFieldContext);
  return () => {
    for (const watcher of watchers) watcher(field);
  };
}

/** Gives the `value` for `SuggestionFieldProvider`. */
export function useOtherFieldFocus(onOtherFocus: () => void): string {
  const fieldId = useId();
  const notify = useEffectEvent((field: string | undefined) => field !== fieldId && onOtherFocus());
  useEffect(() => {
    const watcher = (field: string | undefined) => void notify(field);
    watchers.add(watcher);
    return () => {
      watchers.delete(watcher);
    };
  }, []);
  return fieldId;
}
