import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Uuid } from '@/lib/ids';
import { navigateToRoute } from '@/routes';
import { type ButtonProps, Picture, SecondaryButton, Text } from '@/ui';

/** A white button with an icon before its text. */
export const ButtonWithIcon = ({
  icon,
  content,
  ...button
}: ButtonProps & { icon: ReactNode; content: string }) => (
  <SecondaryButton
    {...button}
    isWhite
    content={textStyle => (
      <View style={styles.content}>
        <View aria-hidden>{icon}</View>
        <Text style={textStyle}>{content}</Text>
      </View>
    )}
  />
);

export const TransferButton = ({ home, disabled }: { home: Uuid; disabled?: boolean }) => (
  <ButtonWithIcon
    icon={<Picture name="property-transfer" />}
    content="TRANSFER PROPERTY"
    accessibilityLabel="property-tansfer-button"
    disabled={disabled}
    onPress={() => navigateToRoute('property-transfer', { home })}
  />
);

const styles = StyleSheet.create({
  // A fixed height: the icon must not make this button taller than other buttons.
  content: { height: 18, flexDirection: 'row', alignItems: 'center', gap: 10 },
});
