import type { ReactNode, Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export interface Capture {
  uri: string;
  /** With its extension, which a browser's address lacks. */
  name: string;
  width?: number;
  height?: number;
}
export interface BarCode {
  type: string;
  data: string;
}

/** What a screen does with the live camera. All of it rejects while there is none. */
export interface CameraHandle {
  takePhoto: () => Promise<Capture>;
  /** Resolves with the video once `stopRecording` was called. */
  recordVideo: () => Promise<Capture>;
  stopRecording: () => void;
}

export interface CameraViewProps {
  /** Set while the camera can be used. */
  ref?: Ref<CameraHandle>;
  /** Videos have sound, for which the microphone is asked for as well. */
  mode?: 'photo' | 'video';
  flash?: boolean;
  /** From 0, none, to 1, the camera's maximum. */
  zoom?: number;
  /**
   * In the sensor's own coordinates, from 0 to 1, which lie a quarter turn from an upright screen. Without it
   * the camera chooses.
   */
  focusOfInterest?: { x: number; y: number } | null;
  onBarCode?: (code: BarCode) => void;
  /** False behind other screens: the camera rests. */
  isActive?: boolean;
  /** Shown in the camera's place when access to it is refused. */
  whenRefused?: ReactNode;
  /** The same where only the sound of a video is refused. */
  whenMuted?: ReactNode;
  style?: StyleProp<ViewStyle>;
}
