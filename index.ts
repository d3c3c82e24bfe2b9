import { registerRootComponent } from 'expo';
import { LogBox } from 'react-native';
import { App } from './src/start/App';
import { startUp } from './src/start/startUp';

startUp();

let Root = App;
if (__DEV__) {
  const { Gallery, isGalleryAsked } = require('./src/stories/Gallery');
  if (isGalleryAsked()) Root = Gallery;
}
registerRootComponent(Root);

LogBox.ignoreAllLogs();
// Libraries warn about things that only their authors can mend.
if (!__DEV__) console.warn = () => {};
