import { registerRootComponent } from 'expo';
import { App } from './src/start/App';

let Root = App;
if (__DEV__) {
  const { Gallery, isGalleryAsked } = require('./src/stories/Gallery');
  if (isGalleryAsked()) Root = Gallery;
}
registerRootComponent(Root);
