import { type RefObject, useEffect, useRef } from 'react';

/** One opening of a form; true until it closes. */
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
