import { type RefObject, useEffect, useRef } from 'react';

/** Identifies a form or screen that the user has opened. `current` is true until it closes. */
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
