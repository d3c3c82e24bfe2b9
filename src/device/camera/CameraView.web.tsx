/*
 * Runs the webcam through the browser's media functions and offers photos, videos and bar codes to
 * a screen. `useWebcam` owns the stream: it opens one while the camera is active, and stops it
 * when the mode changes, the camera pauses or the view goes away. Its answer decides whether the
 * view holds the live picture, a replacement or nothing. `Webcam` plays the stream in a video
 * element, from which photos and bar codes are read, while recordings take the stream itself.
 */
import { useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react';
import { View } from 'react-native';
import { logger } from '@/lib/log';
import type { CameraViewProps, Capture } from './types';

const log = logger('abodely-mobile.device');

/** Shows the live picture of the webcam. Asks the user for access, and is empty until they answer. */
export function CameraView({
  mode = 'photo',
  isActive = true,
  whenRefused,
  whenMuted,
  ...props
}: CameraViewProps) {
  const stream = useWebcam(mode, isActive);
  return (
    <View style={props.style}>
      {stream === 'refused' && whenRefused}
      {stream === 'muted' && whenMuted}
      {stream instanceof MediaStream && <Webcam {...props} stream={stream} />}
    </View>
  );
}

type Opened = MediaStream | 'refused' | 'muted';

function useWebcam(mode: 'photo' | 'video', isActive: boolean): Opened | undefined {
  const [stream, setStream] = useState<Opened>();
  useEffect(() => {
    if (!isActive) return;
    // The user may answer the browser's question after this effect has ended. Such a late answer
    // must not replace the state of a newer effect.
    let isWanted = true;
    const opening = openWebcam(mode);
    opening.then(answer => {
      if (isWanted) setStream(answer);
    });
    return () => {
      isWanted = false;
      setStream(undefined);
      // Stops the stream through the promise, not the state, because it may arrive only after this
      // cleanup. Its tracks would otherwise keep the webcam on.
      opening.then(answer => {
        if (answer instanceof MediaStream) for (const track of answer.getTracks()) track.stop();
      });
    };
  }, [mode, isActive]);
  return stream;
}

async function openWebcam(mode: 'photo' | 'video'): Promise<Opened> {
  try {
    // The back camera is a preference, not a condition, so a laptop's only webcam is accepted too.
    return await navigator.mediaDevices.getUserMedia({
      video: { facingMode: 'environment' },
      audio: mode === 'video',
    });
  } catch (error) {
    log.info('Camera ask permission error: ', error);
    // One request covers camera and microphone, so the error alone does not tell which was denied.
    // Any other failure, such as a missing webcam, counts as refused.
    const isMuted = mode === 'video' && (await isDenied('microphone')) && !(await isDenied('camera'));
    return isMuted ? 'muted' : 'refused';
  }
}

/** Whether the user has denied access; false if the browser cannot tell. */
const isDenied = (name: 'camera' | 'microphone'): Promise<boolean> =>
  navigator.permissions.query({ name }).then(
    ({ state }) => state === 'denied',
    () => false,
  );

/** Shows the webcam's stream. Ignores flash, zoom and focus, which a web page cannot control. */
function Webcam({ ref, onBarCode, stream }: CameraViewProps & { stream: MediaStream }) {
  const video = useRef<HTMLVideoElement>(null);
  const recorder = useRef<MediaRecorder>(undefined);

  useEffect(() => {
    // A stream is an object without an address, so it is set on the element itself and not through
    // `src`.
    if (video.current) video.current.srcObject = stream;
  }, [stream]);
  useBarCodes(video, onBarCode);

  // Without a dependency list the handle is renewed after each render, so `recordVideo` uses the
  // current stream.
  useImperativeHandle(ref, () => ({
    takePhoto: () => photoOf(video.current as HTMLVideoElement),
    recordVideo: () => {
      // If the browser supports none of the types, `find` returns undefined and the browser
      // chooses the format.
      recorder.current = new MediaRecorder(stream, {
        mimeType: VIDEO_TYPES.find(MediaRecorder.isTypeSupported),
      });
      return videoOf(recorder.current);
    },
    stopRecording: () => recorder.current?.stop(),
  }));

  return (
    <video
      ref={video}
      autoPlay
      muted
      playsInline
      style={{ width: '100%', height: '100%', objectFit: 'cover' }}
    />
  );
}

async function photoOf(video: HTMLVideoElement): Promise<Capture> {
  // Waits for the first frame, which arrives shortly after the camera has started.
  if (!video.videoWidth)
    await new Promise(resolve => video.addEventListener('loadeddata', resolve, { once: true }));
  const { videoWidth: width, videoHeight: height } = video;
  // The canvas has the size of the camera's picture, not of the element on the page, so the photo
  // also contains the edges that `cover` cuts off on screen.
  const canvas = Object.assign(document.createElement('canvas'), { width, height });
  canvas.getContext('2d')?.drawImage(video, 0, 0);
  const photo = await new Promise<Blob | null>(resolve => canvas.toBlob(resolve, 'image/jpeg', 0.9));
  if (!photo) throw new Error('The camera shows nothing');
  return { uri: URL.createObjectURL(photo), name: 'photo.jpg', width, height };
}

/**
 * In order of preference: WebM is used only where MP4 cannot be recorded.
 */
const VIDEO_TYPES = ['video/mp4', 'video/webm'];

function videoOf(recorder: MediaRecorder): Promise<Capture> {
  const pieces: Blob[] = [];
  return new Promise((resolve, reject) => {
    recorder.ondataavailable = event => pieces.push(event.data);
    recorder.onerror = reject;
    recorder.onstop = () => {
      // The type can carry codecs: `video/webm;codecs=vp8` is cut to `video/webm`, and the file is
      // named `video.webm`.
      const type = recorder.mimeType.split(';')[0] as string;
      const uri = URL.createObjectURL(new Blob(pieces, { type }));
      resolve({ uri, name: `video.${type.split('/')[1]}` });
    };
    // Started without an interval, the recorder delivers its data when it stops, just before
    // `onstop` joins the pieces.
    recorder.start();
  });
}

interface Detector {
  detect: (source: HTMLVideoElement) => Promise<{ format: string; rawValue: string }[]>;
}
const SCAN_INTERVAL_MS = 500;

/** Scans the video for bar codes, in browsers that can read them. */
function useBarCodes(video: { current: HTMLVideoElement | null }, onBarCode: CameraViewProps['onBarCode']) {
  const readsCodes = Boolean(onBarCode);
  // An effect event sees the latest `onBarCode`, so a new function from the parent does not
  // restart the timer below.
  const read = useEffectEvent(async (detector: Detector) => {
    if (!video.current?.videoWidth) return;
    // Only the first code found is reported, and it is reported again at each scan while it stays
    // in view.
    const [code] = await detector.detect(video.current);
    if (code) onBarCode?.({ type: code.format, data: code.rawValue });
  });
  useEffect(() => {
    const { BarcodeDetector } = window as { BarcodeDetector?: new () => Detector };
    if (!readsCodes || !BarcodeDetector) return;
    const detector = new BarcodeDetector();
    const timer = setInterval(() => {
      read(detector).catch(error => log.info('Reading bar codes failed', error));
    }, SCAN_INTERVAL_MS);
    return () => clearInterval(timer);
  }, [readsCodes]);
}
