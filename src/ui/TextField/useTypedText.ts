import { useLayoutEffect, useRef, useState } from 'react';

/**
 * The text of a field. It lives here; the caller may store it too, and what is stored comes back as `value`,
 * sometimes after more letters were typed. Such echoes are left aside, so typing never loses a letter; any
 * other new value was set by the program and replaces the text.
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
    /** Whatever comes after this is no echo. */
    finish: () => {
      reportedTexts.current = [];
    },
  };
}
