import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { DropdownField } from '@/ui';
import { regionsByCountry } from './addresses';

interface CityRowProps {
  /** The text field for the city. */
  children: ReactNode;
  region: string | null | undefined;
  onRegionChange: (region: string) => void;
  /** The accessibility label of the region's field. */
  regionLabel: string;
}

/** The row of an address form that holds the city and its state or province. */
export const CityRow = ({ children, region, onRegionChange, regionLabel }: CityRowProps) => (
  <View style={styles.row}>
    <View style={styles.city}>{children}</View>
    <DropdownField
      label="State/Province"
      accessibilityLabel={regionLabel}
      data={regionsByCountry}
      value={region}
      onChange={onRegionChange}
      containerStyle={styles.region}
    />
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-end', gap: 10 },
  city: { flex: 1 },
  // Wide enough for the label "STATE/PROVINCE", which is larger while nothing is selected.
  region: { width: 180 },
});
