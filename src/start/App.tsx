import { useEffect, useState } from 'react';
import { Navigator } from '@/navigation/Navigator';
import { mainRoutes } from '@/navigation/trees';
import { loadFonts } from '@/ui/theme';

export function App() {
  const [fontsLoaded, setFontsLoaded] = useState(false);
  useEffect(() => {
    loadFonts().finally(() => setFontsLoaded(true));
  }, []);
  if (!fontsLoaded) return null;
  return <Navigator names={mainRoutes} />;
}
