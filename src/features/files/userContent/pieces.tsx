/** What the screens for sharing content with other owners of a product have in common. */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { editionLink } from '@/config';
import { openUrl } from '@/device/outsideApps';
import { goBack, useCloseScreen, useIfOnTop, useRouteParams } from '@/routes';
import { colors, Text, Touchable } from '@/ui';

/**
 * Returns a function that closes the form after a save. If the user came from the screen that offers a choice
 * of forms, the function closes that screen, too.
 */
export function useCloseShareForm(): () => void {
  const { viaChooser } = useRouteParams(
    'add-user-content-link',
    'add-user-content-file',
    'add-user-content-note',
  );
  const closeScreen = useCloseScreen();
  const ifOnTop = useIfOnTop();
  return viaChooser ? () => ifOnTop(() => goBack(2)) : closeScreen;
}

export function ShareWithOwnersHelpLink({ size }: { size: number }) {
  const link = editionLink('add-own-content');
  if (!link) return null;
  return (
    <Touchable role="link" onPress={() => openUrl(link)} style={styles.learnMore}>
      <Text size={size} color={colors.link} style={styles.underlined}>
        Learn more
      </Text>
    </Touchable>
  );
}

export const IntroText = ({ text }: { text: string }) => (
  <Text kind="probaLightText" size={17}>
    {text}
  </Text>
);

export const FieldBox = ({ children }: { children: ReactNode }) => <View style={styles.box}>{children}</View>;

const styles = StyleSheet.create({
  learnMore: { alignSelf: 'flex-start', paddingVertical: 12 },
  underlined: { textDecorationLine: 'underline' },
  box: { marginVertical: 15, paddingHorizontal: 15, paddingBottom: 15, backgroundColor: colors.surface },
});
