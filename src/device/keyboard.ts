import { Keyboard } from 'react-native';

/** Tells the height of the on-screen keyboard after it has come up, null after it has gone. */
export function watchKeyboard(onChange: (height: number | null) => void): () => void {
  const subscriptions = [
    Keyboard.addListener('keyboardDidShow', event => onChange(event.endCoordinates.height)),
    Keyboard.addListener('keyboardDidHide', () => onChange(null)),
  ];
  return () => {
    for (const subscription of subscriptions) subscription.remove();
  };
}
