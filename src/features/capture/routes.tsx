import type { Routes } from '@/routes';
import { LabelCameraScreen, TakePhotoScreen } from './screens';

export const captureRoutes: Routes = {
  camera: { screen: LabelCameraScreen },
  'take-photo': { screen: TakePhotoScreen },
};
