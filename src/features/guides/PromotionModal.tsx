/*
 * Shows a full page with an invitation code, a button that copies it and a button that opens the
 * store. Copying goes through `copyPromoCode`, and the button's label follows the shared
 * `promoCodeCopied` flag, so this component keeps no state of its own. Whether the page is open is
 * up to the parent, which learns through `onClose` that it should stop rendering it.
 */
import { StatusBar } from 'expo-status-bar';
import { useEffect } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { promoInvitationCode } from '@/config';
import { logAnalyticsEvent } from '@/device/analytics';
import { useFlag } from '@/state/shared';
import {
  colors,
  formWidthStyle,
  OutlinedButton,
  OverlayPage,
  Picture,
  SecondaryButton,
  SvgIcon,
  Text,
  Touchable,
} from '@/ui';
import { copyPromoCode, logPromoClosed, openPromoStore, promotionNavy } from './promotion';

/**
 * Shows the invitation code for the promotion, and logs to analytics that it was shown. Render this only
 * while it should be open.
 */
export function PromotionModal({ onClose }: { onClose: () => void }) {
  // Read from shared state, so the label changes from COPY CODE to COPIED! when the flag is set,
  // without `copyPromoCode` reporting back here.
  const isCopied = useFlag('promoCodeCopied');
  // These insets pad the scrolled content and not the page, so the navy background also fills the
  // strips at the top and bottom.
  const { top, bottom } = useSafeAreaInsets();
  // The empty dependency list ties the event to mounting: the render that follows a copied code
  // doesn't log it again.
  useEffect(() => logAnalyticsEvent('electrolux_promo_modal_shown'), []);
  // Both the page's back action and the cross use this, so closing is logged either way. GO
  // doesn't call it and leaves the page open as far as this component is concerned.
  const close = () => {
    logPromoClosed();
    onClose();
  };
  return (
    <OverlayPage title="Exclusive deals" onBack={close} slidesFromTop>
      <StatusBar style="light" />
      <ScrollView style={styles.page} contentContainerStyle={{ paddingTop: top, paddingBottom: bottom }}>
        <Touchable accessibilityLabel="promo-modal-close" onPress={close} style={styles.close}>
          <Picture name="nav-close" size={18} tint={colors.surface} />
        </Touchable>
        <View style={styles.content}>
          <View style={styles.logo}>
            <SvgIcon name="electrolux-logo" width={231} height={54.2} />
          </View>
          <Line text="You’re about to get access to some very exclusive deals you won’t find anywhere else." />
          <Line
            text={'To get access you’ll need a special invitation code during registration.\nHere it is:'}
          />
          <Text kind="probaSemiboldText" size={23} color={colors.surface} selectable style={styles.code}>
            {promoInvitationCode}
          </Text>
          <OutlinedButton kind="light" content={isCopied ? 'COPIED!' : 'COPY CODE'} onPress={copyPromoCode} />
          <Line text="Copy the above code and click Go" />
          <SecondaryButton content="GO" onPress={openPromoStore} />
        </View>
      </ScrollView>
    </OverlayPage>
  );
}

/**
 * A `\n` in `text` starts a new line. Callers must then pass the string in braces, because a plain
 * quoted JSX attribute would show the backslash and the letter.
 */
const Line = ({ text }: { text: string }) => (
  <Text kind="probaLightText" size={23} color={colors.surface} align="center">
    {text}
  </Text>
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: promotionNavy },
  close: { alignSelf: 'flex-end', padding: 20 },
  content: { ...formWidthStyle, paddingHorizontal: 30, paddingBottom: 30, gap: 30 },
  logo: { alignItems: 'center' },
  code: {
    alignSelf: 'center',
    paddingVertical: 10,
    paddingHorizontal: 24,
    letterSpacing: 3,
    borderWidth: 1,
    borderColor: colors.surface,
  },
});
