import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { buildAppName } from '@/config';
import { Text } from '@/ui/Text';
import { loadFonts } from '@/ui/theme';

export function App() {
  const [fontsLoaded, setFontsLoaded] = useState(false);
  useEffect(() => {
    loadFonts().finally(() => setFontsLoaded(true));
  }, []);
  if (!fontsLoaded) return null;
  return (
    <View>
      <Text>{buildAppName}</Text>
    </View>
  );
}
