import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { IconButton, type LayoutStyle, SpeechBubble, Touchable } from '@/ui';

interface InfoTooltipProps {
  content: string;
  accessibilityLabel?: string;
  style?: LayoutStyle;
}

/**
 * An info button that opens a speech bubble above itself. A tap on the button or the
 * bubble closes the bubble.
 */
export function InfoTooltip({ content, accessibilityLabel = 'More information', style }: InfoTooltipProps) {
  const [isOpen, setOpen] = useState(false);
  return (
    <View style={style}>
      <IconButton
        icon="info-bubble"
        padding={8}
        accessibilityLabel={accessibilityLabel}
        onPress={() => setOpen(!isOpen)}
      />
      {isOpen && (
        <Touchable accessibilityLabel={content} onPress={() => setOpen(false)} style={styles.bubble}>
          <SpeechBubble content={content} />
        </Touchable>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  // The bubble's arrow points at the middle of the button.
  bubble: { position: 'absolute', bottom: '100%', right: -3 },
});
