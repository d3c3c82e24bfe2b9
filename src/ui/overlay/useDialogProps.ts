import { useEffect, useRef } from 'react';
import type { View } from 'react-native';
import { takeFocus } from './takeFocus';

/** The delay before a dialog takes the focus. It cannot do so while it is still sliding or fading in. */
const ENTERED_AFTER_MS = 350;

/**
 * Returns the props for a dialog's outer view. Screen readers then read the title as the dialog's name, and
 * the dialog gets the focus once it has opened.
 */
export function useDialogProps(title: string) {
  const ref = useRef<View>(null);
  useEffect(() => {
    const timer = setTimeout(() => ref.current && takeFocus(ref.current), ENTERED_AFTER_MS);
    return () => clearTimeout(timer);
  }, []);
  return { ref, role: 'dialog', 'aria-modal': true, 'aria-label': title } as const;
}
