import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ReadOnlyHomeNotice } from '@/features/properties/ReadOnlyHomeNotice';
import type { Place } from '@/state/places';
import { type ButtonProps, colors, FormScrollView, PrimaryButton } from '@/ui';

interface FormPageProps {
  /** What the form adds to. */
  place: Place | undefined;
  button: ButtonProps;
  children: ReactNode;
}

/** The page of a form that adds something: its fields, and at the foot its button. */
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
