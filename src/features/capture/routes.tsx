import type { Routes } from '@/routes';
import { LabelCameraScreen } from './LabelCameraScreen';
import { RecordVideoScreen } from './RecordVideoScreen';
import { TakePhotoScreen } from './TakePhotoScreen';

export const captureRoutes = {
  camera: { screen: () => LabelCameraScreen },
  'take-photo': { screen: () => TakePhotoScreen },
  'record-video': { screen: () => RecordVideoScreen },
} satisfies Routes;
