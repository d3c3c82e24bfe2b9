import { Text, View } from 'react-native';
import { buildAppName } from '@/config';

export function App() {
  return (
    <View>
      <Text>{buildAppName}</Text>
    </View>
  );
}
