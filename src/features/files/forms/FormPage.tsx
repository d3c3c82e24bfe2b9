import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ReadOnlyHomeNotice } from '@/features/properties/ReadOnlyHomeNotice';
import type { Place } from '@/state/places';
import { type ButtonProps, colors, FormScrollView, PrimaryButton } from '@/ui';

interface FormPageProps {
  /** The home, group or item that the form adds something to. */
  place: Place | undefined;
  button: ButtonProps;
  children: ReactNode;
}

/** The layout of a form that adds something: its fields, and a button at the bottom. */
export function FormPage({ place, button, children }: FormPageProps) {
  const { bottom } = useSafeAreaInsets();
  return (
    <View style={styles.page}>
      <FormScrollView contentContainerStyle={[styles.content, { paddingBottom: bottom + 12 }]}>
        <View style={styles.fields}>
          <ReadOnlyHomeNotice place={place} />
          {children}
        </View>
        <PrimaryButton {...button} />
      </FormScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.ground },
  content: { flexGrow: 1, padding: 15, gap: 24 },
  fields: { flexGrow: 1 },
});
