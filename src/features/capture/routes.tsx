/*
 * Maps three route names to functions that return their screens; `satisfies` checks the shape but
 * keeps the literal names in the type.
 */
import type { Routes } from '@/routes';
import { NewItemLabelCameraScreen } from './NewItemLabelCameraScreen';
import { RecordVideoScreen } from './RecordVideoScreen';
import { TakePhotoScreen } from './TakePhotoScreen';

export const captureRoutes = {
  camera: { screen: () => NewItemLabelCameraScreen },
  'take-photo': { screen: () => TakePhotoScreen },
  'record-video': { screen: () => RecordVideoScreen },
} satisfies Routes;
