/*
 * Builds the large header that scrolls away at the top of the home list, in one of two editions.
 * The simpler edition is a headline alone. The other reads the shown home and its sponsor from the
 * store and stacks a tappable block for each under the headline, both built on `Block`. The header
 * has no part in the scrolling: the list wraps it, measures it and fades it, so its height may
 * change with the data.
 */
import { memo, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import type { Sponsor } from '@/backend';
import { byEdition } from '@/config';
import { addressLines, propertyDisplayName } from '@/features/properties/names';
import { SponsorPictures } from '@/features/properties/SponsorPictures';
import type { NamedProperty } from '@/features/properties/selection';
import { fullName, trimOrEmpty } from '@/lib/text';
import { navigateToRoute } from '@/routes';
import { useSub } from '@/store';
import {
  type EntranceAnimation,
  isSmallScreen,
  onGradientTextStyle,
  Picture,
  screenScale,
  Text,
  Touchable,
  useEntranceAnimation,
} from '@/ui';

/**
 * The large greeting at the top of the home screen. Below the greeting, the Abodely edition of the app shows
 * the selected home and its sponsor: the professional who looks after the home.
 */
export const HomeTopHeader = memo(({ isAnonymous }: { isAnonymous: boolean }) =>
  byEdition({ abodely: <AbodelyHeader isAnonymous={isAnonymous} />, rendo: <RendoHeader /> }),
);

/**
 * Needs neither the store nor `isAnonymous`, so this edition looks the same for all users.
 */
const RendoHeader = () => (
  <View style={styles.rendoHeader}>
    <Headline size={58} text="Rendo your home." />
  </View>
);

/**
 * The blocks need both a user who is not anonymous and a shown home. The sponsor block is nested
 * in the same condition, so a sponsor without a shown home is not displayed.
 */
function AbodelyHeader({ isAnonymous }: { isAnonymous: boolean }) {
  const home = useSub('shown-property');
  const sponsor = useSub('sponsor');
  return (
    <>
      <Headline size={50} text="One place for every thing." />
      {!isAnonymous && home && (
        <>
          <HomeBlock home={home} style={{ marginTop: sponsor ? 16 : 18 }} />
          {sponsor && <SponsorBlock sponsor={sponsor} />}
        </>
      )}
    </>
  );
}

/** Slides in once, when it is first rendered. */
const Headline = ({ size, text }: { size: number; text: string }) => (
  <Animated.View style={useEntranceAnimation(appearing)}>
    <Text
      kind="probaBoldText"
      style={[onGradientTextStyle, { fontSize: screenScale * size, lineHeight: screenScale * size }]}
    >
      {text}
    </Text>
  </Animated.View>
);

/**
 * During the delay of 100 ms, `backwards` already applies the `from` state. Without it, the
 * headline would stand in its final place, vanish and then slide in. The movement ends 600 ms
 * after the start.
 */
const appearing: EntranceAnimation = {
  animationName: {
    from: { opacity: 0, transform: [{ translateX: 50 }] },
    to: { opacity: 1, transform: [{ translateX: 0 }] },
  },
  animationDelay: 100,
  animationDuration: 500,
  animationTimingFunction: 'linear',
  animationFillMode: 'backwards',
};

/**
 * The `style` after the spread replaces the one inside `props`, so it has to list `props.style`
 * again. If the spread came last, a caller's margin would wipe out the row layout of the block.
 */
const Block = ({
  children,
  ...props
}: {
  children: ReactNode;
  onPress: () => void;
  accessibilityLabel: string;
  style?: { marginTop: number };
}) => (
  <Touchable {...props} style={[styles.block, props.style]}>
    <View style={styles.blockContent}>{children}</View>
    <Picture name="arrow-right-light" />
  </Touchable>
);

/** Shows the selected home. A tap opens the list of all homes. */
function HomeBlock({ home, style }: { home: NamedProperty; style: { marginTop: number } }) {
  // Street and town are shown only for a home with a nickname, and an empty line is left out, so
  // it adds no gap.
  const { street, town } = addressLines(home.address);
  return (
    <Block
      accessibilityLabel="properties-list-text"
      onPress={() => navigateToRoute('properties')}
      style={style}
    >
      <View style={styles.texts}>
        <Text kind="probaMediumText" style={onGradientTextStyle}>
          {propertyDisplayName(home).toUpperCase()}
        </Text>
        {home.nickname ? (
          <>
            {street !== '' && <Text style={onGradientTextStyle}>{street}</Text>}
            {town !== '' && <Text style={onGradientTextStyle}>{town}</Text>}
          </>
        ) : null}
      </View>
    </Block>
  );
}

function SponsorBlock({ sponsor }: { sponsor: Sponsor }) {
  // The sponsor's email must be non-empty before the two are compared. Otherwise a sponsor and a
  // profile that both lack an email would count as the same person.
  const profile = useSub('pro-profile');
  // If the user is the home's sponsor, show the user's own profile. Unlike the sponsor's data, the profile
  // has a tag line.
  const shown = sponsor.email && sponsor.email === profile.email ? profile : sponsor;
  const name = fullName(shown);
  // The `in` check also narrows the type, since a sponsor has no such field. An empty result makes
  // `SponsorLine` render nothing.
  const tagLine = 'tagLine' in shown ? trimOrEmpty(shown.tagLine) : '';
  return (
    <Block
      accessibilityLabel="home-sponsor-block"
      onPress={() => navigateToRoute('sponsor')}
      style={{ marginTop: 12 }}
    >
      <SponsorPictures person={shown.personImage} company={shown.companyImage} />
      <View style={styles.texts}>
        <Text kind="probaMediumText" size={11} style={onGradientTextStyle}>
          BROUGHT TO YOU BY
        </Text>
        <View style={styles.sponsorNames}>
          <Text kind="probaMediumText" size={20} numberOfLines={2} style={onGradientTextStyle}>
            {name}
          </Text>
          <SponsorLine text={trimOrEmpty(shown.companyName)} lines={2} />
          <SponsorLine text={tagLine} lines={1} />
        </View>
      </View>
    </Block>
  );
}

/**
 * Returning null for an empty text matters in the wrapping row: an empty element would still take
 * up a column gap of 8.
 */
const SponsorLine = ({ text, lines }: { text: string; lines: number }) =>
  text ? (
    <Text kind="probaLightText" size={13} numberOfLines={lines} style={onGradientTextStyle}>
      {text}
    </Text>
  ) : null;

/**
 * The content has a fixed preferred width but may shrink, so the arrow stays in view on narrow
 * screens. The sponsor's name, company and tag line share a line as far as they fit and then wrap,
 * aligned on their baselines.
 */
const styles = StyleSheet.create({
  rendoHeader: { paddingTop: 50 },
  block: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  blockContent: {
    width: isSmallScreen ? 248 : 286,
    flexShrink: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
  },
  texts: { flexShrink: 1, gap: 3 },
  sponsorNames: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: 8 },
});
