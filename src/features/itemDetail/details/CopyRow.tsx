import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { type CSSTransitionProperties } from 'react-native-reanimated';
import { copyToClipboard } from '@/device/outsideApps';
import { colors, type LayoutStyle, Picture } from '@/ui';
import { ItemDetailRow } from './ItemDetailRow';

interface CopyRowProps {
  label: string;
  value: string | null | undefined;
  /** The backend is still trying to identify the item, and may find out the value. */
  isProcessing: boolean;
  onAdd: () => void;
  style?: LayoutStyle;
}

/**
 * A row that shows its value in capitals. A tap copies the value as it was entered, and shows
 * a check mark for a moment.
 */
export function CopyRow({ label, value, isProcessing, onAdd, style }: CopyRowProps) {
  const [isCopied, setCopied] = useState(false);
  useEffect(() => {
    if (!isCopied) return;
    const timer = setTimeout(() => setCopied(false), FADE_MS + HOLD_MS);
    return () => clearTimeout(timer);
  }, [isCopied]);

  if (!value?.trim()) {
    const known = isProcessing ? 'PROCESSING' : undefined;
    return <ItemDetailRow label={label} value={known} isAddable onPress={onAdd} style={style} />;
  }
  return (
    <ItemDetailRow
      label={label}
      value={value.toUpperCase()}
      accessory={<CopyIcon isCopied={isCopied} />}
      onPress={() => {
        copyToClipboard(value);
        setCopied(true);
      }}
      style={style}
    />
  );
}

const FADE_MS = 100;
const HOLD_MS = 1000;
const fading: CSSTransitionProperties = { transitionProperty: 'opacity', transitionDuration: FADE_MS };

const CopyIcon = ({ isCopied }: { isCopied: boolean }) => (
  <View>
    <Animated.View style={[fading, { opacity: isCopied ? 0 : 1 }]}>
      <Picture name="copy" size={14} />
    </Animated.View>
    <Animated.View style={[styles.over, fading, { opacity: isCopied ? 1 : 0 }]}>
      <Picture
        name="check"
        size={14}
        tint={colors.black}
        accessibilityLabel={isCopied ? 'Copied' : undefined}
      />
    </Animated.View>
  </View>
);

const styles = StyleSheet.create({ over: { position: 'absolute', left: 0, top: 0 } });
