import { type RefObject, useEffect, useRef } from 'react';

/** The time from opening a form until closing it. `current` is true until the form closes. */
export type Visit = RefObject<boolean>;

export function useVisit(): Visit {
  const isOpen = useRef(true);
  useEffect(() => {
    isOpen.current = true;
    return () => {
      isOpen.current = false;
    };
  }, []);
  return isOpen;
}
