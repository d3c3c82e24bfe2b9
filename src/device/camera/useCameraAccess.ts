import { Camera } from 'expo-camera';
import { useEffect, useState } from 'react';
import { AppState } from 'react-native';
import { logger } from '@/lib/log';

const log = logger('abodely-mobile.device');

/** Muted: the camera is granted, but not the microphone that videos need. */
type CameraAccess = 'asking' | 'granted' | 'refused' | 'muted';

/** Asks for access to the camera and then, for videos, to the microphone, each time a screen opens. */
export function useCameraAccess(mode: 'photo' | 'video' = 'photo'): CameraAccess {
  const [access, setAccess] = useState<CameraAccess>('asking');
  useEffect(() => {
    if (access === 'granted') return;
    let isWanted = true;
    const settle = async (answer: Promise<CameraAccess>) => {
      const next = await answer;
      if (isWanted) setAccess(next);
    };
    if (access === 'asking') settle(requestCameraAccess(mode));
    // The user may have granted access in the system's settings, so this checks again on return to the app.
    const subscription = AppState.addEventListener('change', state => {
      if (access !== 'asking' && state === 'active') settle(accessNow(mode));
    });
    return () => {
      isWanted = false;
      subscription.remove();
    };
  }, [mode, access]);
  return access;
}

async function requestCameraAccess(mode: 'photo' | 'video'): Promise<CameraAccess> {
  try {
    if (!(await Camera.requestCameraPermissionsAsync()).granted) return 'refused';
    if (mode === 'video') await Camera.requestMicrophonePermissionsAsync();
    return await accessNow(mode);
  } catch (error) {
    log.info('Camera ask permission error: ', error);
    return 'refused';
  }
}

async function accessNow(mode: 'photo' | 'video'): Promise<CameraAccess> {
  if (!(await Camera.getCameraPermissionsAsync()).granted) return 'refused';
  return mode === 'photo' || (await Camera.getMicrophonePermissionsAsync()).granted ? 'granted' : 'muted';
}
