/*
 * Shows the help options for one item as a scrolling page. The route supplies a uuid, WithItem
 * turns it into an item, and ItemHelp builds the page from that item. Some options depend on the
 * item's data, while the video call and the repair visit are offered for every item. Most options
 * log an analytics event and then open another route; the shopping option opens a modal on this
 * screen instead. The maker's links leave the app through openUrl or startPhoneCall.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { Item } from '@/backend';
import { editionLink } from '@/config';
import { logAnalyticsEvent } from '@/device/analytics';
import { openUrl, startPhoneCall } from '@/device/outsideApps';
import { PartsManualsAndVideos } from '@/features/guides/PartsManualsAndVideos';
import { PromotionModal } from '@/features/guides/PromotionModal';
import { helpCenterTagName } from '@/features/items/helpCenter';
import { WithItem } from '@/features/items/WithItem';
import { ensureHttpsPrefix } from '@/lib/uri';
import { navigateToRoute, useRouteParams } from '@/routes';
import { colors, SvgIcon, Text, Touchable } from '@/ui';
import type { SvgIconName } from '@/ui/pictures';
import { ArrowRow } from './ArrowRow';
import { ItemHeading } from './pieces';

/** All the ways to get help with an item, such as an expert, a repair visit or its manufacturer. */
export function ItemHelpScreen() {
  // The route parameter is called item but holds only the uuid.
  const { item: uuid } = useRouteParams('asset-help-center');
  return <WithItem uuid={uuid}>{item => <ItemHelp item={item} />}</WithItem>;
}

/**
 * Receives an item that is already loaded, so its hooks need no case for a missing one. The
 * promotion is mounted only while it is open and sits beside the ScrollView, so it does not scroll
 * with the page.
 */
function ItemHelp({ item }: { item: Item }) {
  const [isPromotionOpen, setPromotionOpen] = useState(false);
  const { bottom } = useSafeAreaInsets();
  return (
    <>
      <ScrollView style={styles.page} contentContainerStyle={{ paddingBottom: 15 + bottom }}>
        <ItemHeading caption="START A REPAIR FOR" item={item} />
        {item.canAskQuestion && (
          <Option
            icon="help-faq"
            title="Ask an Expert"
            subtitle="And browse frequently asked  questions"
            onPress={() => {
              logAnalyticsEvent('ask-an-expert-navigate-to-questions');
              // Only the uuid goes into the route, not the loaded item.
              navigateToRoute('asset-help-center-questions', { item: item.uuid });
            }}
          />
        )}
        <Option
          icon="help-schedulecall"
          title="Schedule a Video Call"
          subtitle="Have an expert help you remotely"
          onPress={() => {
            logAnalyticsEvent('ask-an-expert-navigate-to-zuzuziro');
            const uri = editionLink('zuzuziro') ?? '';
            navigateToRoute('web', { uri, screenTitle: 'Schedule a Video Call', hideShare: true });
          }}
        />
        <Option
          icon="help-schedulevisit"
          title="Schedule a Repair Visit"
          subtitle="Find a qualified repair service near you"
          onPress={() => {
            logAnalyticsEvent('asset-help-navigate-to-thumbtack');
            navigateToRoute('asset-help-center-thumbtack', { item: item.uuid });
          }}
        />
        {helpCenterTagName(item.tag?.uuid) && (
          <Option
            icon="help-buynew"
            title="Shop for a new one"
            subtitle="See exclusive deals"
            onPress={() => setPromotionOpen(true)}
          />
        )}
        <MakerSupport item={item} />
        <PartsManualsAndVideos item={item} />
      </ScrollView>
      {isPromotionOpen && <PromotionModal onClose={() => setPromotionOpen(false)} />}
    </>
  );
}

interface OptionProps {
  icon: SvgIconName;
  title: string;
  subtitle: string;
  onPress: () => void;
}

/**
 * The Touchable wraps the whole ArrowRow, so the icon, the texts and the arrow form a single
 * button.
 */
const Option = ({ icon, title, subtitle, onPress }: OptionProps) => (
  <Touchable onPress={onPress}>
    <ArrowRow left={<SvgIcon name={icon} width={32} height={32} />}>
      <Text kind="probaSemiboldText" size={18}>
        {title}
      </Text>
      <Text kind="probaLightText">{subtitle}</Text>
    </ArrowRow>
  </Touchable>
);

/**
 * Lists the maker's phone number and websites, each only if it is known. Without a manufacturer
 * name the heading is just "Support".
 */
function MakerSupport({ item: { model, manufacturerName } }: { item: Item }) {
  const phone = model?.manufacturerSupportPhone;
  const site = model?.manufacturerSupportWebsite;
  const registration = model?.manufacturerRegistrationWebsite;
  // A registration page alone does not bring up the section: it is shown only next to a phone
  // number or a support website. Empty strings count as missing, like null.
  if (!phone && !site) return null;
  // Called with a link while rendering, it returns the handler that runs on a tap. The link goes
  // through ensureHttpsPrefix because the data can hold a bare host such as maker.example.
  const opening = (link: string) => () => openUrl(ensureHttpsPrefix(link));
  return (
    <View style={styles.maker}>
      <Text kind="probaSemiboldText" size={18} role="heading" style={styles.makerName}>
        {manufacturerName ? `${manufacturerName} Support` : 'Support'}
      </Text>
      {phone ? <Link text={phone} onPress={() => startPhoneCall({ number: phone })} /> : null}
      {site ? <Link text="Open Support Website" onPress={opening(site)} /> : null}
      {registration ? <Link text="Open Registration Website" onPress={opening(registration)} /> : null}
    </View>
  );
}

/**
 * Has the link role, so screen readers announce it as a link although it is built from a
 * Touchable.
 */
const Link = ({ text, onPress }: { text: string; onPress: () => void }) => (
  <Touchable role="link" onPress={onPress} style={styles.link}>
    <Text color={colors.link} style={styles.linkText}>
      {text}
    </Text>
  </Touchable>
);

/**
 * The left margin of 81 is the sum of three values in ArrowRow: its margin of 15, its padding of
 * 10 and its left column of 56. If one of them changes, this margin must change too.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.ground },
  // Aligned with the texts of the rows above.
  maker: { marginLeft: 81, marginRight: 15, paddingVertical: 15, alignItems: 'flex-start' },
  makerName: { marginBottom: 2 },
  link: { paddingVertical: 8 },
  linkText: { textDecorationLine: 'underline' },
});
