import { useEffect, useState } from 'react';
import { Root } from '@/navigation/Root';
import { loadFonts } from '@/ui';

export function App() {
  const [fontsLoaded, setFontsLoaded] = useState(false);
  useEffect(() => {
    loadFonts().finally(() => setFontsLoaded(true));
  }, []);
  return <Root hasFonts={fontsLoaded} />;
}
