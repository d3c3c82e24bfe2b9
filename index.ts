import { registerRootComponent } from 'expo';
import { LogBox } from 'react-native';
import { App } from './src/start/App';
import { startUp, startUpForPreviews } from './src/start/startUp';
import { askedGallery } from './src/stories/askedGallery';

const Gallery = askedGallery();
if (Gallery) startUpForPreviews();
else startUp();
registerRootComponent(Gallery ?? App);

LogBox.ignoreAllLogs();
// Hides the warnings of libraries in release builds: only their authors could fix the causes.
if (!__DEV__) console.warn = () => {};
