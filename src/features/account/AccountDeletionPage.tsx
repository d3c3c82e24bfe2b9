import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { formWidthStyle, Text } from '@/ui';

interface AccountDeletionPageProps {
  title: string;
  text: string;
  picture?: ReactNode;
  /** The buttons, at the foot of the screen. */
  children: ReactNode;
}

/** The layout of the screens before and after the deletion of an account. They have no header. */
export function AccountDeletionPage({ title, text, picture, children }: AccountDeletionPageProps) {
  const { top, bottom } = useSafeAreaInsets();
  return (
    <ScrollView
      contentContainerStyle={[styles.content, { paddingTop: 60 + top, paddingBottom: 15 + bottom }]}
    >
      <Text kind="bodyLightText" size={30} align="center" role="heading">
        {title}
      </Text>
      <Text size={17} align="center">
        {text}
      </Text>
      {picture}
      <View style={styles.buttons}>{children}</View>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  content: { ...formWidthStyle, flexGrow: 1, paddingHorizontal: 15, gap: 20 },
  buttons: { marginTop: 'auto', gap: 10 },
});
