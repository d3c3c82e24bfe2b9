/*
 * Shows the recall status of an item as an icon, a short text and a tooltip. The state picks an
 * entry from a fixed table, and the entry's `explanation` builds the tooltip from the kind of item
 * and, for a recall, from the item's own recalls. A dismissed recall takes precedence over the
 * state that the item reports.
 */
import { StyleSheet, View } from 'react-native';
import type { Enum, Item } from '@/backend';
import { isRecallAwaitingUser } from '@/features/items/status';
import { Picture, Text } from '@/ui';
import type { PictureName } from '@/ui/pictures';
import { InfoTooltip } from '../feedback/InfoTooltip';

interface Shown {
  picture: PictureName;
  text: string;
  /**
   * `kind` is inserted in the middle of a sentence, so it should be a noun such as “item”.
   */
  explanation: (kind: string, item: Item) => string;
}

/**
 * `satisfies` makes the compiler demand an entry for each value of the backend's enum, so a newly
 * added state cannot be forgotten here.
 */
const states = {
  recall_free: {
    picture: 'recalls-free',
    text: 'NO SAFETY RECALLS FOUND',
    explanation: () =>
      'We monitor the recall database from the Consumer Products Safety Commission and notify you when a recall matches your item.',
  },
  recalled: {
    picture: 'recalls-recalled',
    text: 'THIS ITEM MAY BE RECALLED',
    // A recall that still awaits the user comes first: the tooltip then points to the ACTION
    // button and names no title, even if another recall was dismissed. Otherwise it quotes the
    // first dismissed recall, or ends after the opening sentence if there is no title.
    explanation: (kind, { recalls }) => {
      const start = `This ${kind} seems to have a safety recall issued by the U.S. Consumer Products Safety Commission`;
      if (recalls?.some(isRecallAwaitingUser))
        return `${start}. Please see the ACTION button at the top of the screen.`;
      const title = recalls?.find(isDismissed)?.title;
      return title ? `${start}: “${title}”.` : `${start}.`;
    },
  },
  missing_info: {
    picture: 'recalls-missing-info',
    text: 'MORE INFORMATION NEEDED\nTO MONITOR FOR RECALLS',
    explanation: () =>
      'To be able to monitor products for safety recalls we need to have the exact model number. Make sure the model isn’t a model name or product series name. We cannot monitor it with the information provided.',
  },
  not_monitored: {
    picture: 'recalls-not-monitored',
    text: 'NOT MONITORED\nFOR SAFETY RECALLS',
    explanation: kind =>
      `We monitor products for recalls as issued by the U.S. Consumer Products Safety Commission, however, we cannot monitor for this ${kind}.`,
  },
} satisfies Record<Enum<'RecallState'>, Shown>;

/** A member of the home chose to ignore the recall. The app still shows it, to warn the other members. */
const isDismissed = ({ status }: { status?: string | null }) => status === 'dismissed';

/** A state that this version of the app does not know counts as not monitored. */
const shownOf = (state: string | null): Shown =>
  (states as Partial<Record<string, Shown>>)[state ?? ''] ?? states.not_monitored;

/** Shows whether the item may have been recalled, or why that is not known. */
export function RecallState({ item }: { item: Item }) {
  // One dismissed recall is enough to show the warning, whatever `recallState` says. A null state
  // ends up as not monitored.
  const { picture, text, explanation } = shownOf(
    item.recalls?.some(isDismissed) ? 'recalled' : item.recallState,
  );
  // The tag's own name is preferred, then `tagName`. Blank names are skipped, so the sentence
  // never has a gap.
  return (
    <View style={styles.row}>
      <Picture name={picture} size={32} />
      <Text kind="probaSemiboldText" size={13} style={styles.text}>
        {text}
      </Text>
      <InfoTooltip content={explanation(item.tag?.name?.trim() || item.tagName?.trim() || 'item', item)} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 10 },
  text: { flex: 1 },
});
