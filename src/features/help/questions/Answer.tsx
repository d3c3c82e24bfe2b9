/*
 * Renders an expert's answer as a speech bubble with its rating and a thumbs vote, followed by a
 * sideways-scrolling row of cards for the related parts. The question comes in as a prop and is
 * only read; the one piece of local state is the vote. A press on a thumb updates that state and
 * dispatches a store event, while a press on a part card opens the page behind the part's shop
 * link.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { QuestionAnswer } from '@/backend';
import { pageOpener } from '@/features/files/openers';
import { PartCard } from '@/features/files/sections/SectionCards';
import { shopLinkOf } from '@/features/files/shopLink';
import { dispatch } from '@/store';
import { borderBottomStyle, colors, Picture, Text, Thumbs, type Vote } from '@/ui';
import { UpperCaseCaption } from './pieces';

/** An expert's answer, with its rating and the parts that it mentions. */
export function Answer({ question }: { question: QuestionAnswer }) {
  // Undefined until a thumb is pressed. The question doesn't feed it, so a remounted answer starts
  // with no vote.
  const [vote, setVote] = useState<Vote>();
  const onVote = (pressed: Vote) => {
    // Set before the request goes out, so the thumbs reflect the press without waiting for the
    // backend.
    setVote(pressed);
    // The event takes the backend's own words: 'positive' is sent as 'up', the other vote as
    // 'down'.
    dispatch(['vote-for-question', question.questionID, pressed === 'positive' ? 'up' : 'down']);
  };
  return (
    <>
      <View style={styles.section}>
        <View style={styles.expert}>
          <Picture name="rendo-circle" size={20} />
          <Text kind="probaMediumText" size={13}>
            ANSWER FROM A RENDO EXPERT
          </Text>
        </View>
        <View style={styles.pointer} />
        <Text size={16} selectable style={styles.bubble}>
          {question.answer}
        </Text>
        <View style={styles.rating}>
          <UpperCaseCaption text={question.displayRating} />
        </View>
        <View style={styles.vote}>
          <Text kind="probaMediumText" size={17} style={styles.voteTitle}>
            Was this helpful?
          </Text>
          <Thumbs vote={vote} onVote={onVote} />
        </View>
      </View>
      {question.products?.length ? <RelatedParts parts={question.products} /> : null}
    </>
  );
}

type Part = NonNullable<QuestionAnswer['products']>[number];

/**
 * The caller renders this only for a non-empty list, so the heading never stands above an empty
 * row.
 */
const RelatedParts = ({ parts }: { parts: readonly Part[] }) => (
  <View>
    <Text kind="probaMediumText" size={17} role="heading" style={styles.section}>
      Related Parts & Accessories
    </Text>
    <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.parts}>
      {parts.map(part => (
        <RelatedPartCard key={`${part.rendoID} ${part.name}`} part={part} />
      ))}
    </ScrollView>
  </View>
);

function RelatedPartCard({ part }: { part: Part }) {
  // `filter(Boolean)` below drops a missing ID or name, so the colon appears only between two
  // values: "123" and "Pump" give "123: Pump", while "Pump" alone stays "Pump".
  const { rendoID, name, images } = part;
  return (
    <PartCard
      isOnWhite
      content={{ title: [rendoID, name].filter(Boolean).join(': '), thumbnailLink: images?.[0]?.publicLink }}
      onPress={pageOpener({ title: name, link: shopLinkOf(part) })}
    />
  );
}

/**
 * `pointer` and `bubble` share `colors.ground`, which makes the triangle look like a part of the
 * bubble. Change both together.
 */
const styles = StyleSheet.create({
  section: { marginHorizontal: 15 },
  expert: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  // A triangle, made of the borders of an empty box.
  pointer: {
    alignSelf: 'flex-start',
    marginLeft: 15,
    borderBottomWidth: 21,
    borderRightWidth: 21,
    borderBottomColor: colors.ground,
    borderRightColor: 'transparent',
  },
  bubble: { padding: 15, lineHeight: 23, borderRadius: 3, backgroundColor: colors.ground },
  rating: { ...borderBottomStyle, marginTop: 20, paddingBottom: 10 },
  vote: { flexDirection: 'row', alignItems: 'center', marginTop: 10, marginBottom: 15 },
  voteTitle: { flex: 1 },
  parts: { paddingHorizontal: 11 },
});
