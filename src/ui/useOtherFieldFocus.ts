/**
 * A field closes its list of suggestions when the user moves on to another field. It cannot rely on losing
 * the focus, because a tap on a suggestion also takes the focus from the field.
 */
import { createContext, use, useEffect, useEffectEvent, useId } from 'react';

const SuggestionFieldContext = createContext<string | undefined>(undefined);
/**
 * Wrap the input of a field with suggestions in this provider. Otherwise a tap on the input itself counts as
 * a tap on another field.
 */
export const SuggestionFieldProvider = SuggestionFieldContext.Provider;

const watchers = new Set<(field: string | undefined) => void>();

/**
 * Returns a function that a field calls when it gets the focus or is tapped. Other fields then close their
 * suggestions.
 */
export function useReportFocus(): () => void {
  const field = use(SuggestionFieldContext);
  return () => {
    for (const watcher of watchers) watcher(field);
  };
}

/** Calls back when the user moves on to another field. Returns the `value` for `SuggestionFieldProvider`. */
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
