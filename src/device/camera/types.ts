import type { ReactNode, Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export interface Capture {
  uri: string;
  /** The file's name with its extension. In browsers `uri` has no extension. */
  name: string;
  width?: number;
  height?: number;
}
export interface BarCode {
  type: string;
  data: string;
}

/** What a screen can do with the live camera. The promises reject if no camera is running. */
export interface CameraHandle {
  takePhoto: () => Promise<Capture>;
  /** Resolves with the video once `stopRecording` was called. */
  recordVideo: () => Promise<Capture>;
  stopRecording: () => void;
}

export interface CameraViewProps {
  /** `ref.current` can be null, for example until the user has allowed access to the camera. */
  ref?: Ref<CameraHandle>;
  /** "video" also asks for access to the microphone, as videos have sound. */
  mode?: 'photo' | 'video';
  flash?: boolean;
  /** From 0 (no zoom) to 1 (the camera's maximum). */
  zoom?: number;
  /**
   * The point to focus on, in the sensor's coordinates from 0 to 1. The sensor's axes are rotated by 90
   * degrees relative to an upright screen. If omitted, the camera chooses the point.
   */
  focusOfInterest?: { x: number; y: number } | null;
  onBarCode?: (code: BarCode) => void;
  /** False pauses the camera, for example while another screen covers it. */
  isActive?: boolean;
  /** Shown in the camera's place when access to it is refused. */
  whenRefused?: ReactNode;
  /** Shown in the camera's place when only the microphone, which videos need, is refused. */
  whenMuted?: ReactNode;
  style?: StyleProp<ViewStyle>;
}
