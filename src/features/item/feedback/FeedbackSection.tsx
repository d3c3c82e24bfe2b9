/*
 * Puts the item's feedback block into a padded box with the ground colour. The block gets the item
 * and nothing else.
 */
import { StyleSheet, View } from 'react-native';
import { colors } from '@/ui';
import type { SectionProps } from '../types';
import { FeedbackBlock } from './FeedbackBlock';

export const FeedbackSection = ({ item }: SectionProps) => (
  <View style={styles.section}>
    <FeedbackBlock item={item} />
  </View>
);

const styles = StyleSheet.create({
  section: { paddingVertical: 20, paddingHorizontal: 15, backgroundColor: colors.ground },
});
