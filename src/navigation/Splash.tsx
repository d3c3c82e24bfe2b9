import { useEffect, useState } from 'react';
import { dispatch, useSub } from '@/store';
import { SplashSpinner } from '@/ui';

const PATIENCE_MS = 5000;

/** While the app starts. When the backend keeps it waiting, it says so. */
export function Splash() {
  const isWaiting = useSub('launch-awaits-backend?');
  const [isLate, setLate] = useState(false);
  useEffect(() => {
    if (!isWaiting) return;
    const timer = setTimeout(() => setLate(true), PATIENCE_MS);
    return () => clearTimeout(timer);
  }, [isWaiting]);
  return <SplashSpinner onRetry={isLate ? () => dispatch(['retry-now']) : undefined} />;
}
