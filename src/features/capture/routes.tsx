import type { Routes } from '@/routes';
import { RecordVideoScreen } from './RecordVideoScreen';
import { LabelCameraScreen, TakePhotoScreen } from './screens';

export const captureRoutes: Routes = {
  camera: { screen: () => LabelCameraScreen },
  'take-photo': { screen: () => TakePhotoScreen },
  'record-video': { screen: () => RecordVideoScreen },
};
