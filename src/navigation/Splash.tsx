import { useEffect, useState } from 'react';
import { dispatch, useSub } from '@/store';
import { SplashSpinner } from '@/ui';

const LATE_AFTER_MS = 5000;

/** While the app starts. When the backend keeps it waiting, it says so. */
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
