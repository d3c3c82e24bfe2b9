import { View } from 'react-native';
import { VisionCamera } from '@/device/native/visionCamera';
import { ExpoCameraView } from './ExpoCameraView';
import type { CameraViewProps } from './types';
import { useCameraAccess } from './useCameraAccess';
import { VisionCameraView } from './VisionCameraView';

export type { BarCode, CameraHandle, CameraViewProps, Capture } from './types';

/** Expo Go lacks the better camera. */
const LiveCamera = VisionCamera ? VisionCameraView : ExpoCameraView;

/** The back camera, live. It asks for access by itself; until then its place is empty. */
export function CameraView(props: CameraViewProps) {
  const access = useCameraAccess(props.mode);
  if (access === 'granted') return <LiveCamera {...props} />;
  return <View style={props.style}>{access === 'refused' && props.whenRefused}</View>;
}
