import { useEffect, useRef } from 'react';
import type { View } from 'react-native';
import { takeFocus } from './takeFocus';

/** What is still sliding or fading in cannot take the focus. */
const ENTERED_AFTER_MS = 350;

/** The props of a dialog's outer view: it has its title as name, and takes the focus when it has opened. */
export function useDialogProps(title: string) {
  const ref = useRef<View>(null);
  useEffect(() => {
    const timer = setTimeout(() => ref.current && takeFocus(ref.current), ENTERED_AFTER_MS);
    return () => clearTimeout(timer);
  }, []);
  return { ref, role: 'dialog', 'aria-modal': true, 'aria-label': title } as const;
}
