/*
 * Asks the user to accept the terms before the registration goes on. The page keeps no state: the
 * caller holds the consent, and the checkbox reports the opposite of the current value to it. The
 * button works only once the consent is given, and it merely leads to the next page, where the
 * account is created.
 */
import { StyleSheet, View } from 'react-native';
import { editionLink, editionName, type LinkKey } from '@/config';
import { openUrl } from '@/device/outsideApps';
import { Checkbox, labelProps, PrimaryButton, Text } from '@/ui';
import { StepPage } from './StepPage';

interface AcceptTermsPageProps {
  hasAgreed: boolean;
  onAgree: (hasAgreed: boolean) => void;
  onNext: () => void;
}

export const AcceptTermsPage = ({ hasAgreed, onAgree, onNext }: AcceptTermsPageProps) => (
  <StepPage title="That’s it! Time to create your account." from="below">
    <View style={styles.terms}>
      <Checkbox
        spokenLabel={`I have reviewed and accept the ${editionName} Terms & Conditions and Privacy Policy`}
        isChecked={hasAgreed}
        onCheck={() => onAgree(!hasAgreed)}
      />
      <Text style={styles.sentence}>
        I have reviewed and accept the {editionName}{' '}
        <Link text="Terms & Conditions" page="terms-of-use" label="create-account-link-terms" /> and{' '}
        <Link text="Privacy Policy" page="privacy" label="create-account-link-privacy" />
      </Text>
    </View>
    <PrimaryButton
      content="CREATE ACCOUNT"
      accessibilityLabel="create-account-submit-btn"
      disabled={!hasAgreed}
      onPress={onNext}
    />
  </StepPage>
);

/**
 * Text nested in the sentence wraps together with the words around it, which a button would not
 * do. The role makes screen readers announce it as a link.
 */
const Link = ({ text, page, label }: { text: string; page: LinkKey; label: string }) => (
  <Text
    {...labelProps(label)}
    role="link"
    onPress={() => openUrl(editionLink(page) ?? '')}
    style={styles.link}
  >
    {text}
  </Text>
);

const styles = StyleSheet.create({
  terms: { flexDirection: 'row', alignItems: 'center', marginBottom: 45 },
  sentence: { flex: 1, lineHeight: 24 },
  link: { textDecorationLine: 'underline' },
});
