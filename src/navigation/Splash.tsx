import { useEffect, useState } from 'react';
import { dispatch, useSub } from '@/store';
import { SplashSpinner } from '@/ui';

const LATE_AFTER_MS = 5000;

/** Shown while the app starts. If the backend does not answer soon, the screen says so and offers a retry. */
export function Splash() {
  const isWaiting = useSub('launch-awaits-backend?');
  const [isLate, setLate] = useState(false);
  useEffect(() => {
    if (!isWaiting) return;
    const timer = setTimeout(() => setLate(true), LATE_AFTER_MS);
    return () => clearTimeout(timer);
  }, [isWaiting]);
  return <SplashSpinner onRetry={isLate ? () => dispatch(['retry-now']) : undefined} />;
}
