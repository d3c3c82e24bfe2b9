/*
 * Shows the text fields for a home's address and name, plus the dropdown for its region. It keeps
 * no texts itself: the values come in through `texts`, and edits go out through `onChange` for the
 * owner to store.
 */
import { StyleSheet, View } from 'react-native';
import { buildAppName } from '@/config';
import { TextField, useFormFields } from '@/ui';
import { CityRow } from './CityRow';
import type { HomeTexts } from './saveHome';

interface AddressFormProps {
  texts: HomeTexts;
  /**
   * Gets just the field that was edited, so the owner must merge it into the other texts.
   */
  onChange: (change: Partial<HomeTexts>) => void;
}

/** The address and the name of a home. Every field may stay empty: there are homes without a city. */
export function AddressForm({ texts, onChange }: AddressFormProps) {
  const { fields } = useFormFields<keyof HomeTexts>();
  // `value` and `onChangeText` come after the spread and so replace props of the same name. `next`
  // names the following field; the city has none, as the region's dropdown comes after it.
  const fieldOf = (field: keyof HomeTexts, next?: keyof HomeTexts) => ({
    ...fields.propsOf(field, next),
    value: texts[field],
    // Typing "Oslo" into the city sends { locality: 'Oslo' }.
    onChangeText: (text: string) => onChange({ [field]: text }),
  });

  return (
    <View style={styles.form}>
      <TextField
        {...fieldOf('street1', 'street2')}
        label="Street Address"
        accessibilityLabel="property-input-street-address"
        optional
      />
      <TextField
        {...fieldOf('street2', 'locality')}
        label="Address 2"
        accessibilityLabel="property-input-street-address-optional"
        optional
      />
      <CityRow
        region={texts.region}
        onRegionChange={region => onChange({ region })}
        regionLabel="property-input-state"
      >
        <TextField
          {...fieldOf('locality')}
          label="City"
          accessibilityLabel="property-input-city"
          returnKeyType="next"
        />
      </CityRow>
      <TextField
        {...fieldOf('postalCode', 'nickname')}
        label="ZIP/Postal Code"
        accessibilityLabel="property-input-zipcode"
      />
      <TextField
        {...fieldOf('nickname')}
        label="Property Display Name"
        accessibilityLabel="property-input-display-name"
        optional
        returnKeyType="done"
        description={`This is how your property will be referenced in ${buildAppName}.`}
      />
    </View>
  );
}

const styles = StyleSheet.create({ form: { paddingHorizontal: 15 } });
