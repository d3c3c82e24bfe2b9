/*
 * Runs the back camera through Vision Camera. `Live` attaches the video output or the photo
 * output, depending on the mode, and on iOS adds an output for bar codes if the screen wants them.
 * On other platforms, codes are read from each photo after it is taken. The recorder is kept in a
 * ref, so that `stopRecording` reaches the one that `recordVideo` created.
 */
import { useEffect, useImperativeHandle, useMemo, useRef, useState } from 'react';
import { Platform, View } from 'react-native';
import type { CameraRef, Recorder, ScannedObject, ScannedObjectType } from 'react-native-vision-camera';
import * as vision from 'react-native-vision-camera';
import { logger } from '@/lib/log';
import { codeInPhoto } from './codeInPhoto';
import type { CameraViewProps, Capture } from './types';

const log = logger('abodely-mobile.device');

const CODES: ScannedObjectType[] = [
  'aztec',
  'codabar',
  'code-39',
  'code-93',
  'code-128',
  'data-matrix',
  'ean-8',
  'ean-13',
  'interleaved-2-of-5',
  'itf-14',
  'pdf-417',
  'qr',
  'upc-e',
];
/** Reads bar codes in the live picture. Vision Camera can do so on iOS only, and throws elsewhere. */
const useCodeOutput =
  Platform.OS === 'ios'
    ? (onBarCode: CameraViewProps['onBarCode']) =>
        vision.useObjectOutput({
          types: CODES,
          // Reports one code per scan: the first that has a text.
          onObjectsScanned: objects => {
            const code = objects.find(isReadableCode);
            if (code) onBarCode?.({ type: code.type, data: code.value });
          },
        })
    : () => undefined;

const fileUri = (path: string) => (path.startsWith('file:') ? path : `file://${path}`);
const captured = (path: string, size?: { width: number; height: number }): Capture => ({
  uri: fileUri(path),
  name: path.slice(path.lastIndexOf('/') + 1),
  ...size,
});

export function VisionCameraView(props: CameraViewProps) {
  const device = vision.useCameraDevice('back');
  // Without a camera, as in a simulator, the view is empty.
  return device ? <Live {...props} device={device} /> : <View style={props.style} />;
}

function Live({
  ref,
  mode = 'photo',
  flash = false,
  zoom = 0,
  focusOfInterest,
  onBarCode,
  isActive = true,
  style,
  device,
}: CameraViewProps & { device: NonNullable<ReturnType<typeof vision.useCameraDevice>> }) {
  const camera = useRef<CameraRef>(null);
  const recorder = useRef<Recorder | undefined>(undefined);
  const [isReady, setIsReady] = useState(false);

  const photo = vision.usePhotoOutput({ containerFormat: 'jpeg' });
  const video = vision.useVideoOutput({
    enableAudio: true,
    fileType: 'mp4',
    targetResolution: vision.CommonResolutions.FHD_4_3,
  });
  // Which function this is was settled when the module loaded, so the order of hooks is the same
  // in each render. The result is undefined except on iOS.
  const codes = useCodeOutput(onBarCode);
  // As a boolean, this does not change when the parent merely passes a new function, so it does
  // not cause new `outputs`.
  const readsCodes = Boolean(onBarCode);
  // A new array would restart the camera session.
  const outputs = useMemo(
    () => (mode === 'video' ? [video] : readsCodes && codes ? [photo, codes] : [photo]),
    [mode, readsCodes, photo, video, codes],
  );

  useEffect(() => {
    // Waits for the session to start. As `isReady` turns false on a stop, the point is applied
    // again after a restart. A new object with the same coordinates also focuses again.
    if (!isReady || !focusOfInterest) return;
    const point = vision.VisionCamera.createNormalizedMeteringPoint(focusOfInterest.x, focusOfInterest.y);
    camera.current?.controller?.focusTo(point, {}).catch(error => log.info('The camera cannot focus', error));
  }, [isReady, focusOfInterest]);

  useImperativeHandle(
    ref,
    () => ({
      takePhoto: async () => {
        const flashMode = flash && device.hasFlash ? 'on' : 'off';
        const capturedPhoto = await photo.capturePhoto({ flashMode }, {});
        try {
          const { width, height, orientation } = capturedPhoto;
          // `width` and `height` describe the picture as it came from the sensor. If the picture will be
          // shown turned by 90 degrees, swap them.
          const isTurned = orientation === 'left' || orientation === 'right';
          // A picture of 4000 by 3000 with the orientation `left` is reported as 3000 wide and
          // 4000 high.
          const shot = captured(
            await capturedPhoto.saveToTemporaryFileAsync(),
            isTurned ? { width: height, height: width } : { width, height },
          );
          // Runs only where no live output reads codes. `onBarCode` is called before the photo is
          // returned, and a failed reading gives undefined, so the photo is not lost.
          const code = onBarCode && !codes && (await codeInPhoto(shot.uri));
          if (code) onBarCode(code);
          return shot;
        } finally {
          // Android's camera takes no further photo until this one is released.
          capturedPhoto.dispose();
        }
      },
      recordVideo: async () => {
        const newRecorder = await video.createRecorder({});
        recorder.current = newRecorder;
        return new Promise<Capture>((resolve, reject) => {
          // The promise settles when the recording ends, not when it starts: the first callback
          // receives the finished file's path, the second a failure on the way. The `catch` covers
          // a recording that cannot start.
          newRecorder.startRecording(path => resolve(captured(path)), reject).catch(reject);
        });
      },
      stopRecording: () => {
        recorder.current?.stopRecording().catch(error => log.info('The camera cannot stop', error));
      },
    }),
    [flash, device, photo, video, codes, onBarCode],
  );

  // The camera expects a zoom factor, not a share: with a maximum of 5, a `zoom` of 0.5 becomes 1
  // + 0.5 * 4 = 3, and 0 becomes 1.
  return (
    <vision.Camera
      ref={camera}
      style={style}
      device={device}
      isActive={isActive}
      outputs={outputs}
      zoom={1 + zoom * (device.maxZoom - 1)}
      onStarted={() => setIsReady(true)}
      onStopped={() => setIsReady(false)}
      onError={error => log.info('Camera error', error)}
    />
  );
}

/**
 * Drops objects that are not codes, and codes without a text, so `onBarCode` does not receive
 * empty data.
 */
const isReadableCode = (object: ScannedObject): object is ScannedObject & { value: string } =>
  vision.isScannedCode(object) && Boolean(object.value);
