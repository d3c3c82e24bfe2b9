/*
 * Lists each changed detail with its old and new value, and lets the user choose between two
 * explanations before confirming. The page keeps no state: the choice comes in as `isOtherProduct`
 * and goes out through `onChoose`, so the circles change only when the owner passes the new value
 * back. `onConfirm` carries no answer, so the owner has to use its own copy of the choice.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import {
  borderTopStyle,
  colors,
  formWidthStyle,
  OverlayPage,
  PrimaryButton,
  RadioCircle,
  SecondaryButton,
  Text,
} from '@/ui';
import type { ChangedFact } from './draft';

interface ChangedProductPageProps {
  /**
   * Each label is also the React key of its row, so no two changes may have the same one.
   */
  changes: readonly ChangedFact[];
  isOtherProduct: boolean;
  onChoose: (isOtherProduct: boolean) => void;
  onConfirm: () => void;
  /**
   * Called by the CANCEL button and also by the page's Back.
   */
  onCancel: () => void;
}

/**
 * Asks whether a new brand or model means another product. If so, the item's manuals
 * and recalls are replaced.
 */
export function ChangedProductPage({ changes, isOtherProduct, onChoose, ...on }: ChangedProductPageProps) {
  // The insets are added to the padding of the scrolled content: a top inset of 47 gives a padding
  // of 62.
  const { top, bottom } = useSafeAreaInsets();
  return (
    <OverlayPage title={title} onBack={on.onCancel}>
      <ScrollView
        contentContainerStyle={[
          formWidthStyle,
          styles.content,
          { paddingTop: top + 15, paddingBottom: bottom + 15 },
        ]}
      >
        <Text kind="probaMediumText" size={26}>
          {title}
        </Text>
        <Text>
          By updating the brand, model number, or type of product, part or all of the current support
          information may disappear as it gets replaced with information about the new product.
        </Text>
        <Text kind="sectionLabelText">YOUR CHANGES</Text>
        <View style={styles.changes}>
          {changes.map(({ label, before, after }, index) => (
            <View key={label} style={[styles.change, index > 0 && styles.next]}>
              <Fact label={`OLD ${label}`} value={before} />
              <Fact label={`NEW ${label}`} value={after} />
            </View>
          ))}
        </View>
        <RadioCircle
          label="It was the wrong product, please update the related information"
          isActive={isOtherProduct}
          onPress={() => onChoose(true)}
        />
        <RadioCircle
          label="I'm just correcting a typo, don't change the related information"
          isActive={!isOtherProduct}
          onPress={() => onChoose(false)}
        />
        <View style={styles.buttons}>
          <PrimaryButton content="CONFIRM" onPress={on.onConfirm} />
          <SecondaryButton content="CANCEL" onPress={on.onCancel} />
        </View>
      </ScrollView>
    </OverlayPage>
  );
}

/**
 * An empty value is shown as a dash. A brand that is filled in for the first time has a dash as
 * its old value.
 */
const Fact = ({ label, value }: { label: string; value: string }) => (
  <View style={styles.fact}>
    <Text size={12} color={colors.secondaryText}>
      {label}
    </Text>
    <Text>{value || '-'}</Text>
  </View>
);

/**
 * Stands below the component that uses it, which works because the component reads it only when it
 * renders, after the whole module has run.
 */
const title = 'You are changing products';

/**
 * `flexGrow` stretches short content to the full height, so that the automatic top margin can push
 * the buttons to the bottom. When the content is longer than the screen, the buttons simply follow
 * it.
 */
const styles = StyleSheet.create({
  content: { flexGrow: 1, paddingHorizontal: 15, gap: 20 },
  changes: { backgroundColor: colors.surface, borderRadius: 3, paddingHorizontal: 15 },
  change: { paddingVertical: 15, gap: 10 },
  next: { ...borderTopStyle, borderColor: colors.outline },
  fact: { gap: 3 },
  buttons: { marginTop: 'auto', gap: 15 },
});
