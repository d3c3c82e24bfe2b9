import { useLayoutEffect, useRef, useState } from 'react';

/**
 * Stores the text of a field. The caller may store the text too, and pass it back as `value`. Sometimes this
 * comes late: `value` is "ab" when the user has already typed "abc". The field ignores such a late copy, so
 * that no letter gets lost. Any other new `value` replaces the text.
 */
export function useTypedText(value: string | null | undefined, initial: string | undefined) {
  const [text, setText] = useState(value ?? initial ?? '');
  const lastValue = useRef(value);
  const reportedTexts = useRef<string[]>([]);

  useLayoutEffect(() => {
    if (value === lastValue.current) return;
    lastValue.current = value;
    const echoed = reportedTexts.current.indexOf(value ?? '');
    reportedTexts.current = reportedTexts.current.slice(echoed + 1);
    if (echoed < 0) {
      reportedTexts.current = [];
      setText(value ?? '');
    }
  }, [value]);

  return {
    text,
    type: (typed: string) => {
      reportedTexts.current.push(typed);
      setText(typed);
    },
    /**
     * Call this when the user leaves the field. While the user types, a new `value` may be a late copy, which
     * the field ignores. After this call, every new `value` replaces the text.
     */
    finish: () => {
      reportedTexts.current = [];
    },
  };
}
