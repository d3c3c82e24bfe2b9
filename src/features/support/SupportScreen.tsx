/*
 * Lists the help entries and the app's version. `PageRow` looks up a page's address for the
 * current edition and wraps `Row`, which draws every entry; the web pages open inside the app
 * through the `support-web` route. "Contact Us" differs by edition: one calls the support team's
 * contact function, the other opens a web page.
 */
import { StyleSheet } from 'react-native';
import { buildApp, buildAppName, buildReleaseShort, byEdition, editionLink, type LinkKey } from '@/config';
import { toSentenceCase } from '@/lib/text';
import { navigateToRoute } from '@/routes';
import { borderBottomStyle, colors, labelProps, Picture, ScrollPage, Text, Touchable } from '@/ui';
import { contactSupportFromHelpMenu } from './contactSupport';

/** Links to the help pages and to the support team, and the version of the app. */
export function SupportScreen() {
  return (
    <ScrollPage {...labelProps('support-view')}>
      <PageRow text="Quick Start Guide" page="quick-start" />
      <PageRow text="How To Find a Product Label" page="nameplate-help" />
      <PageRow text="Frequently Asked Questions" page="faq" />
      {byEdition({
        abodely: <Row text="Contact Us" onPress={contactSupportFromHelpMenu} />,
        rendo: <PageRow text="Contact Us" page="contact" />,
      })}
      <Row text="Attribution" onPress={() => navigateToRoute('attribution')} />
      <Text color={colors.secondaryText} align="center" style={styles.version}>
        Version: {productName} {buildReleaseShort}
      </Text>
    </ScrollPage>
  );
}

/**
 * Worked out once, when the module loads, as the edition does not change while the app runs.
 */
const productName = byEdition({
  abodely: toSentenceCase(buildApp),
  rendo: buildAppName,
});

/** Renders nothing if this edition of the app has no such page. */
function PageRow({ text, page }: { text: string; page: LinkKey }) {
  const uri = editionLink(page);
  // Without an address the web screen would have nothing to load, so the whole row is left out.
  if (!uri) return null;
  // The row's text doubles as the screen's title: "Quick Start Guide" becomes "QUICK START GUIDE".
  return (
    <Row
      text={text}
      onPress={() => navigateToRoute('support-web', { uri, screenTitle: text.toUpperCase() })}
    />
  );
}

const Row = ({ text, onPress }: { text: string; onPress: () => void }) => (
  <Touchable accessibilityLabel={text} onPress={onPress} style={styles.row}>
    <Text size={16} style={styles.text}>
      {text}
    </Text>
    <Picture name="arrow-right" />
  </Touchable>
);

const styles = StyleSheet.create({
  row: { ...borderBottomStyle, flexDirection: 'row', alignItems: 'center', gap: 10, paddingVertical: 20 },
  text: { flex: 1 },
  version: { marginTop: 'auto', paddingTop: 25 },
});
