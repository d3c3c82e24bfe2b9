import { Camera } from 'expo-camera';
import { useEffect, useState } from 'react';
import { logger } from '@/lib/log';

const log = logger('abodely-mobile.device');

export type CameraAccess = 'asking' | 'granted' | 'refused';

/** Asks for the camera, and for videos then for the microphone, each time a screen opens. */
export function useCameraAccess(mode: 'photo' | 'video' = 'photo'): CameraAccess {
  const [access, setAccess] = useState<CameraAccess>('asking');
  useEffect(() => {
    let isMounted = true;
    askForCamera(mode).then(granted => {
      if (isMounted) setAccess(granted ? 'granted' : 'refused');
    });
    return () => {
      isMounted = false;
    };
  }, [mode]);
  return access;
}

async function askForCamera(mode: 'photo' | 'video'): Promise<boolean> {
  try {
    if (!(await Camera.requestCameraPermissionsAsync()).granted) return false;
    return mode === 'photo' || (await Camera.requestMicrophonePermissionsAsync()).granted;
  } catch (error) {
    log.info('Camera ask permission error: ', error);
    return false;
  }
}
