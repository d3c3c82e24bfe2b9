import { TurboModuleRegistry, View } from 'react-native';
import { ExpoCameraView } from './ExpoCameraView';
import type { CameraViewProps } from './types';
import { useCameraAccess } from './useCameraAccess';

export type { BarCode, CameraHandle, CameraViewProps, Capture } from './types';

/** The back camera, live. It asks for access by itself; until then its place is empty. */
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

/** The better camera's library starts its native part when it is loaded, so not before now. Expo Go lacks it. */
function LiveCamera(props: CameraViewProps) {
  if (!TurboModuleRegistry.get('NitroModules')) return <ExpoCameraView {...props} />;
  const { VisionCameraView }: typeof import('./VisionCameraView') = require('./VisionCameraView');
  return <VisionCameraView {...props} />;
}
