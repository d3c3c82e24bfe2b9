/*
 * Fits Expo's camera component to the props and the handle that the app's screens use. The handle
 * passes each call on to the mounted camera and reduces the result to a `Capture`.
 */
import { CameraView as ExpoCamera } from 'expo-camera';
import { useImperativeHandle, useRef } from 'react';
import type { CameraViewProps, Capture } from './types';

const captured = (shot: { uri: string; width?: number; height?: number }): Capture => ({
  uri: shot.uri,
  name: shot.uri.slice(shot.uri.lastIndexOf('/') + 1),
  width: shot.width,
  height: shot.height,
});

/** The camera for Expo Go. It always focuses automatically, and ignores `focusOfInterest`. */
export function ExpoCameraView({
  ref,
  mode = 'photo',
  flash = false,
  zoom = 0,
  onBarCode,
  isActive = true,
  style,
}: CameraViewProps) {
  const camera = useRef<ExpoCamera>(null);

  // Called inside async functions only, so a missing camera rejects their promises and does not
  // throw at the caller.
  const live = () => {
    if (!camera.current) throw new Error('The camera is not ready');
    return camera.current;
  };
  useImperativeHandle(ref, () => ({
    takePhoto: async () => captured(await live().takePictureAsync({ exif: true })),
    recordVideo: async () => {
      const video = await live().recordAsync();
      if (!video) throw new Error('Nothing was recorded');
      return captured(video);
    },
    // Ends the recording, which lets the pending `recordAsync` in `recordVideo` resolve.
    stopRecording: () => camera.current?.stopRecording(),
  }));

  return (
    <ExpoCamera
      ref={camera}
      style={style}
      facing="back"
      mode={mode === 'video' ? 'video' : 'picture'}
      flash={flash ? 'on' : 'off'}
      zoom={zoom}
      active={isActive}
      onBarcodeScanned={onBarCode && (({ type, data }) => onBarCode({ type, data }))}
    />
  );
}
