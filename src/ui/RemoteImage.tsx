import { Image, type ImageSource } from 'expo-image';
import { useState } from 'react';
import { type DimensionValue, StyleSheet, View } from 'react-native';
import type { LayoutStyle } from './layout';
import { Picture } from './Picture';
import { absoluteFillStyle } from './theme';

export interface RemoteImageProps {
  /** An address, or a picture of the app. */
  source: string | number | ImageSource;
  width?: DimensionValue;
  height?: DimensionValue;
  fit?: 'contain' | 'cover';
  radius?: number;
  style?: LayoutStyle;
}

/** Turns a spinner until the image is there, then fades it in; a faint sign stands for one that cannot be had. What was loaded once comes from the cache. */
export function RemoteImage({ source, width, height, fit = 'contain', radius, style }: RemoteImageProps) {
  const address = typeof source === 'object' ? source.uri : source;
  const [result, setResult] = useState<{ address: typeof address; isShown: boolean }>();
  const isSettled = result?.address === address;
  return (
    <View style={[{ width, height, borderRadius: radius }, styles.frame, style]}>
      {!isSettled && <Picture name="spinner" />}
      {isSettled && !result?.isShown && <Picture name="file-image" style={styles.missing} />}
      <Image
        source={source}
        contentFit={fit}
        transition={500}
        onLoad={() => setResult({ address, isShown: true })}
        onError={() => setResult({ address, isShown: false })}
        style={absoluteFillStyle}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
  missing: { maxWidth: '70%', maxHeight: '70%', opacity: 0.4 },
});
