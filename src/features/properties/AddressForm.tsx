import { useRef } from 'react';
import { StyleSheet, type TextInput, View } from 'react-native';
import type { Address } from '@/backend';
import { buildAppName } from '@/config';
import { TextField } from '@/ui';
import { CityRow } from './CityRow';
import type { HomeChanges } from './saveHome';

interface AddressFormProps {
  address: Partial<Address>;
  nickname: string | null;
  onChange: (change: HomeChanges) => void;
}

/** The address and the name of a home. Every field may stay empty: there are homes without a city. */
export function AddressForm({ address, nickname, onChange }: AddressFormProps) {
  const street2 = useRef<TextInput>(null);
  const city = useRef<TextInput>(null);
  const name = useRef<TextInput>(null);
  const values = { ...address, nickname };
  const fieldOf = (field: keyof HomeChanges) => ({
    value: values[field],
    onChangeText: (text: string) => onChange({ [field]: text }),
  });

  return (
    <View style={styles.form}>
      <TextField
        {...fieldOf('street1')}
        {...leadsOn}
        label="Street Address"
        accessibilityLabel="property-input-street-address"
        optional
        onSubmitEditing={() => street2.current?.focus()}
      />
      <TextField
        {...fieldOf('street2')}
        {...leadsOn}
        ref={street2}
        label="Address 2"
        accessibilityLabel="property-input-street-address-optional"
        optional
        onSubmitEditing={() => city.current?.focus()}
      />
      <CityRow
        region={address.region}
        onRegionChange={region => onChange({ region })}
        regionLabel="property-input-state"
      >
        <TextField
          {...fieldOf('locality')}
          ref={city}
          label="City"
          accessibilityLabel="property-input-city"
          returnKeyType="next"
        />
      </CityRow>
      <TextField
        {...fieldOf('postalCode')}
        {...leadsOn}
        label="ZIP/Postal Code"
        accessibilityLabel="property-input-zipcode"
        onSubmitEditing={() => name.current?.focus()}
      />
      <TextField
        {...fieldOf('nickname')}
        ref={name}
        label="Property Display Name"
        accessibilityLabel="property-input-display-name"
        optional
        returnKeyType="done"
        description={`This is how your property will be referenced in ${buildAppName}.`}
      />
    </View>
  );
}

/** The keyboard stays for the next field. */
const leadsOn = { returnKeyType: 'next', submitBehavior: 'submit' } as const;

const styles = StyleSheet.create({ form: { paddingHorizontal: 15 } });
