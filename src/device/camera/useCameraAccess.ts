import { Camera } from 'expo-camera';
import { useEffect, useState } from 'react';
import { AppState } from 'react-native';
import { logger } from '@/lib/log';

const log = logger('abodely-mobile.device');

type CameraAccess = 'asking' | 'granted' | 'refused';

/** Asks for the camera, and for videos then for the microphone, each time a screen opens. */
export function useCameraAccess(mode: 'photo' | 'video' = 'photo'): CameraAccess {
  const [access, setAccess] = useState<CameraAccess>('asking');
  useEffect(() => {
    if (access === 'granted') return;
    let isWanted = true;
    const settle = async (answer: Promise<boolean>) => {
      const granted = await answer;
      if (isWanted) setAccess(granted ? 'granted' : 'refused');
    };
    if (access === 'asking') settle(askForCamera(mode));
    // The user may come back from the system's settings.
    const subscription = AppState.addEventListener('change', state => {
      if (access === 'refused' && state === 'active') settle(hasCamera(mode));
    });
    return () => {
      isWanted = false;
      subscription.remove();
    };
  }, [mode, access]);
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

const hasCamera = async (mode: 'photo' | 'video') =>
  (await Camera.getCameraPermissionsAsync()).granted &&
  (mode === 'photo' || (await Camera.getMicrophonePermissionsAsync()).granted);
