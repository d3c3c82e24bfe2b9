import { Image, type ImageSource } from 'expo-image';
import { createContext, use, useEffect, useState } from 'react';
import { type DimensionValue, StyleSheet, View } from 'react-native';
import type { LayoutStyle } from './layout';
import { Picture } from './Picture';
import { absoluteFillStyle } from './theme';
import { useRetryOnReconnect } from './useRetryOnReconnect';

export interface RemoteImageProps {
  /** The address of an image, or a picture that is part of the app. */
  source: string | number | ImageSource;
  width?: DimensionValue;
  height?: DimensionValue;
  fit?: 'contain' | 'cover';
  /** Crops an image only at its bottom, because a document is recognised by the top of its page. */
  isTopAligned?: boolean;
  /** Fills the empty parts of the frame with a blurred copy of the image. */
  hasBlurredBackground?: boolean;
  radius?: number;
  style?: LayoutStyle;
}

/** True inside the copy of a card that is being dragged. Images there show at once, without fading in. */
export const SkipFadeInContext = createContext(false);

/**
 * Fades the image in. A spinner shows if it takes long to load, and a faint icon if it cannot be loaded. An
 * image that was loaded before comes from the cache. The app's own pictures show at once.
 */
export function RemoteImage({
  source,
  width,
  height,
  fit = 'contain',
  isTopAligned,
  hasBlurredBackground,
  radius,
  style,
}: RemoteImageProps) {
  const address = typeof source === 'object' ? source.uri : source;
  const [result, setResult] = useState<{ address: typeof address; isShown: boolean }>();
  const isOfApp = typeof source === 'number';
  const isCopy = use(SkipFadeInContext);
  /** Undefined while the image is loading, false if it could not be loaded. */
  const isShown = result?.address === address ? result?.isShown : undefined;
  const [attempt, setAttempt] = useState(0);
  useRetryOnReconnect(isShown === false, () => {
    setResult(undefined);
    setAttempt(attempt + 1);
  });
  return (
    <View style={[{ width, height, borderRadius: radius }, styles.frame, style]}>
      {isShown === undefined && !isOfApp && <LateSpinner />}
      {isShown === false && <Picture name="file-image" style={styles.missing} />}
      {hasBlurredBackground && isShown && (
        <Image source={source} contentFit="cover" blurRadius={24} transition={500} style={styles.blur} />
      )}
      <Image
        key={attempt}
        source={source}
        contentFit={fit}
        contentPosition={isTopAligned ? 'top' : 'center'}
        transition={isOfApp || isCopy ? 0 : 500}
        onLoad={() => setResult({ address, isShown: true })}
        onError={() => setResult({ address, isShown: false })}
        style={absoluteFillStyle}
      />
    </View>
  );
}

const lateAfterMs = 400;

/**
 * Shows a spinner after a delay. Most images have loaded by then, and a spinner for each card would make a
 * long list stutter.
 */
function LateSpinner() {
  const [isLate, setLate] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setLate(true), lateAfterMs);
    return () => clearTimeout(timer);
  }, []);
  return isLate ? <Picture name="spinner" /> : null;
}

const styles = StyleSheet.create({
  frame: { alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
  // Larger than the frame, as a blurred picture is pale at its edges.
  blur: { position: 'absolute', inset: -48 },
  missing: { maxWidth: '70%', maxHeight: '70%', opacity: 0.4 },
});
