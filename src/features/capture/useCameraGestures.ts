import { useRef, useState } from 'react';
import type { GestureResponderEvent, LayoutChangeEvent, ViewProps } from 'react-native';

interface Point {
  x: number;
  y: number;
}
interface Size {
  width: number;
  height: number;
}

/** A touch that moves farther than this is not a tap. In points. */
const STILL = 10;
/** After a pinch, no touch counts as a tap for this time. In milliseconds. */
const AFTER_PINCH = 100;

/**
 * Converts the position of a tap into the camera sensor's coordinates, from 0 to 1. The sensor is rotated by
 * 90° relative to a screen in portrait.
 */
export const tapToSensorPoint = ({ x, y }: Point, { width, height }: Size): Point =>
  width > height ? { x: x / width, y: y / height } : { x: y / height, y: 1 - x / width };

/**
 * Returns the new zoom while the user pinches. `start` is the distance between the fingers at first,
 * `distance` is their distance now. Zoom ranges from 0 (none) to 1 (the camera's maximum).
 */
export function zoomAfterPinch(zoom: number, start: number, distance: number): number {
  const ratio = distance / start;
  const next = distance > start ? zoom + 0.0001 * ratio : zoom - 0.0005 * ratio;
  return Math.min(1, Math.max(0, next));
}

/** A pinch zooms, a tap focuses. Pass `touchProps` to a view that covers the camera view. */
export function useCameraGestures() {
  const [size, setSize] = useState<Size>({ width: 0, height: 0 });
  const [zoom, setZoom] = useState(0);
  const [focusPoint, setFocusPoint] = useState<Point | null>(null);
  const touch = useRef({ x: 0, y: 0, isTap: false, pinchStart: 0, pinchedAt: 0 });

  const touchProps: ViewProps = {
    onLayout: ({ nativeEvent }: LayoutChangeEvent) => setSize(nativeEvent.layout),
    onStartShouldSetResponder: () => true,
    onResponderGrant: ({ nativeEvent }) => {
      const { locationX: x, locationY: y } = nativeEvent;
      Object.assign(touch.current, { x, y, isTap: true, pinchStart: 0 });
    },
    onResponderMove: ({ nativeEvent }) => {
      const { touches, locationX, locationY } = nativeEvent;
      if (touches.length === 2) {
        const distance = distanceBetween(touches);
        const pinchStart = touch.current.pinchStart || distance;
        Object.assign(touch.current, { isTap: false, pinchStart, pinchedAt: Date.now() });
        setZoom(now => zoomAfterPinch(now, pinchStart, distance));
      } else if (Math.hypot(locationX - touch.current.x, locationY - touch.current.y) > STILL)
        touch.current.isTap = false;
    },
    onResponderRelease: ({ nativeEvent }) => {
      const { isTap, pinchedAt } = touch.current;
      if (!isTap || Date.now() - pinchedAt < AFTER_PINCH) return;
      setFocusPoint({ x: nativeEvent.locationX, y: nativeEvent.locationY });
    },
  };

  return { zoom, focusPoint, focusOfInterest: focusPoint && tapToSensorPoint(focusPoint, size), touchProps };
}

function distanceBetween([one, other]: GestureResponderEvent['nativeEvent']['touches']): number {
  return one && other ? Math.hypot(one.pageX - other.pageX, one.pageY - other.pageY) : 0;
}
