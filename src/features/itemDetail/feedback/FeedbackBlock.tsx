import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Item } from '@/backend';
import { dispatch } from '@/store';
import { Confetti, IconButton, Text, Thumbs, type Vote } from '@/ui';
import { InfoTooltip } from './InfoTooltip';

interface FeedbackBlockProps {
  item: Item;
  /** Whether confetti is falling. The screen shows this block twice, and both share this state. */
  isCelebrating: boolean;
  setCelebrating: (isCelebrating: boolean) => void;
}

/**
 * Asks whether the item was identified correctly. The vote is not saved, but a negative one lets
 * the user contact support.
 */
export function FeedbackBlock({ item, isCelebrating, setCelebrating }: FeedbackBlockProps) {
  const [vote, setVote] = useState<Vote>();
  return (
    <View style={styles.block}>
      <Text kind="probaMediumText" size={17} style={styles.title}>
        Did we get it right?
      </Text>
      <Thumbs
        vote={vote}
        onVote={pressed => {
          setVote(pressed);
          setCelebrating(pressed === 'positive');
          if (pressed === 'negative') dispatch(['contact-support-about-item', 'help', item]);
        }}
      />
      <IconButton
        icon="chat-bubble"
        padding={8}
        accessibilityLabel="asset-did-we-get-this-right"
        onPress={() => dispatch(['contact-support-about-item', 'feedback', item])}
      />
      <InfoTooltip content={'Is everything correct?\nLet us know how we did, or just chat with us.'} />
      {isCelebrating && <Confetti onAnimationFinished={() => setCelebrating(false)} />}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { flexDirection: 'row', alignItems: 'center' },
  title: { flex: 1 },
});
