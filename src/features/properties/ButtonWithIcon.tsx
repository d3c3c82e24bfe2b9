import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Uuid } from '@/lib/ids';
import { navigateToRoute } from '@/routes';
import { type ButtonProps, Picture, SecondaryButton, Text } from '@/ui';

/** A white button with a sign before its words. */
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
  // The sign does not make the button higher than others.
  content: { height: 18, flexDirection: 'row', alignItems: 'center', gap: 10 },
});
