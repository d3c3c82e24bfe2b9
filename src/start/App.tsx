import { useEffect, useState } from 'react';
import { Root } from '@/navigation/Root';
import { loadFonts, SplashSpinner, UiRoot } from '@/ui';

export function App() {
  const [fontsLoaded, setFontsLoaded] = useState(false);
  useEffect(() => {
    loadFonts().finally(() => setFontsLoaded(true));
  }, []);
  if (fontsLoaded) return <Root />;
  return (
    <UiRoot>
      <SplashSpinner />
    </UiRoot>
  );
}
