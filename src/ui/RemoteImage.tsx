import { Image, type ImageSource } from 'expo-image';
import { createContext, use, useEffect, useState } from 'react';
import { type DimensionValue, StyleSheet, View } from 'react-native';
import type { LayoutStyle } from './layout';
import { Picture } from './Picture';
import { absoluteFillStyle } from './theme';
import { useRetryOnReconnect } from './useRetryOnReconnect';

export interface RemoteImageProps {
  /** An address, or a picture of the app. */
  source: string | number | ImageSource;
  width?: DimensionValue;
  height?: DimensionValue;
  fit?: 'contain' | 'cover';
  /** What is cut off is cut at the bottom: a page is known by its head. */
  isTopAligned?: boolean;
  /** Where a whole photo leaves its frame empty, the same photo shows blurred. */
  hasBlurredBackground?: boolean;
  radius?: number;
  style?: LayoutStyle;
}

/** True around a copy of what shows already: its images do not fade in again. */
export const SkipFadeInContext = createContext(false);

/**
 * Fades the image in, after a spinner if it is late; a faint sign stands for one that cannot be had.
 * What was loaded once comes from the cache, and pictures of the app are there at once.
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
  /** Absent while it loads. */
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

/** Most images come sooner, and a spinner started for each card makes a long list stutter. */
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
