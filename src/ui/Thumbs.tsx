/*
 * Draws both thumbs as buttons and marks the chosen one by its picture and its selected state. It
 * stores nothing: a tap only calls `onVote`, and the thumb changes when the caller passes the new
 * `vote` back.
 */
import { StyleSheet } from 'react-native';
import { Picture } from './Picture';
import { Touchable } from './Touchable';
import { hitSlopFor } from './theme';

export type Vote = 'positive' | 'negative';
/**
 * The chosen thumb adds "-voted" to its name here: a vote of 'positive' shows "thumb-up-voted"
 * next to a plain "thumb-down".
 */
const pictures = { positive: 'thumb-up', negative: 'thumb-down' } as const;

/** Two buttons, thumbs up and thumbs down. A tap on the chosen one calls `onVote`, too. */
export const Thumbs = ({ vote, onVote }: { vote: Vote | undefined; onVote: (vote: Vote) => void }) =>
  (['positive', 'negative'] as const).map(thumb => (
    <Touchable
      key={thumb}
      accessibilityLabel={`asset-details-${thumb}-feedback`}
      accessibilityState={{ selected: thumb === vote }}
      onPress={() => onVote(thumb)}
      hitSlop={hitSlopFor(40)}
      style={styles.thumb}
    >
      <Picture
        name={thumb === vote ? `${pictures[thumb]}-voted` : pictures[thumb]}
        accessibilityLabel={thumb === vote ? `asset-feedback-${thumb}-voted` : undefined}
      />
    </Touchable>
  ));

const styles = StyleSheet.create({ thumb: { padding: 8 } });
