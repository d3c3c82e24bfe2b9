import { TurboModuleRegistry, View } from 'react-native';
import { ExpoCameraView } from './ExpoCameraView';
import type { CameraViewProps } from './types';
import { useCameraAccess } from './useCameraAccess';

export type { BarCode, CameraHandle, CameraViewProps, Capture } from './types';

/** Shows the live picture of the back camera. Asks the user for access, and is empty until they answer. */
export function CameraView(props: CameraViewProps) {
  const access = useCameraAccess(props.mode);
  if (access === 'granted') return <LiveCamera {...props} />;
  return (
    <View style={props.style}>
      {access === 'refused' && props.whenRefused}
      {access === 'muted' && props.whenMuted}
    </View>
  );
}

/**
 * Loading the Vision Camera library also starts its native part. So the library is only loaded when a camera
 * opens. Expo Go lacks the native part, and uses Expo's own camera.
 */
function LiveCamera(props: CameraViewProps) {
  if (!TurboModuleRegistry.get('NitroModules')) return <ExpoCameraView {...props} />;
  const { VisionCameraView }: typeof import('./VisionCameraView') = require('./VisionCameraView');
  return <VisionCameraView {...props} />;
}
