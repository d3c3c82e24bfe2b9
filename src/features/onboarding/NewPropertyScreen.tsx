import { useRef, useState } from 'react';
import { StyleSheet, type TextInput, View } from 'react-native';
import { isPostalCode, regionCodes } from '@/features/properties/addresses';
import { useRouteParams } from '@/routes';
import { request } from '@/state/requests';
import { dispatch, useSub } from '@/store';
import {
  colors,
  DropdownField,
  FocusHighlightTextField,
  FormScrollView,
  MatchList,
  MatchRow,
  PrimaryButton,
} from '@/ui';
import { LocationButton } from './LocationButton';
import { missingFields, type NewProperty, toCreate } from './newProperty';
import { useCityLookup } from './useCityLookup';

/** A home by its address. Where one is, or a postal code, fills in most of it. */
export function NewPropertyScreen() {
  const { data, welcome = false } = useRouteParams('property-create');
  const [property, setProperty] = useState<NewProperty>({
    locality: data?.city,
    region: data?.state,
    postalCode: data?.zipcode,
  });
  const [showsMissing, setShowsMissing] = useState(false);
  const [isCreating, setCreating] = useState(false);
  const isOnline = useSub('online?') === true;
  const lookup = useCityLookup();
  const street2 = useRef<TextInput>(null);
  const city = useRef<TextInput>(null);
  const postalCode = useRef<TextInput>(null);

  const missing = showsMissing ? missingFields(property) : {};
  const fill = (values: NewProperty) => setProperty(now => ({ ...now, ...values }));
  const fieldOf = (name: keyof NewProperty) => ({
    value: property[name],
    onChangeText: (text: string) => fill({ [name]: text }),
  });

  const create = () => {
    if (!isOnline) return dispatch(['modal', 'message/offline']);
    setShowsMissing(true);
    if (Object.keys(missingFields(property)).length > 0) return;

    const fail = () => setCreating(false);
    setCreating(true);
    dispatch(
      request('mutation/property-create', {
        key: 'property-create',
        variables: toCreate(property),
        retry: 2,
        maxRetries: 5,
        success: answer => {
          const created = answer.property_create?.property;
          if (created) dispatch(['new-property-created', created, welcome]);
          else fail();
        },
        error: fail,
      }),
    );
  };

  return (
    <FormScrollView style={styles.page} contentContainerStyle={styles.content} bottomOffset={80}>
      <View style={styles.location}>
        <LocationButton
          text="Get Full Address"
          accessibilityLabel="welcome-zipcode-use-current-location"
          onFound={({ streetNumber, street, city, usaState, postalCode }) => {
            const street1 = [streetNumber, street].filter(Boolean).join(' ');
            const found = { street1, locality: city, region: usaState, postalCode };
            lookup.clear();
            fill(Object.fromEntries(Object.entries(found).filter(([, value]) => value)));
          }}
        />
      </View>
      <FocusHighlightTextField
        {...fieldOf('street1')}
        label="STREET ADDRESS"
        accessibilityLabel="property-address1-input"
        optional
        onSubmitEditing={() => street2.current?.focus()}
      />
      <FocusHighlightTextField
        {...fieldOf('street2')}
        ref={street2}
        label="STREET ADDRESS LINE 2"
        accessibilityLabel="property-address2-input"
        optional
        onSubmitEditing={() => city.current?.focus()}
      />
      <View style={styles.row}>
        <View style={styles.city}>
          <FocusHighlightTextField
            {...fieldOf('locality')}
            ref={city}
            label="CITY"
            accessibilityLabel="property-city-input"
            error={missing.locality}
          />
        </View>
        <View style={styles.region}>
          <DropdownField
            label="STATE/PROVINCE"
            accessibilityLabel="property-state-dropdown"
            data={regionCodes}
            value={property.region}
            error={missing.region}
            onChange={region => {
              lookup.clear();
              fill({ region });
              // Not before the list of states has gone.
              setTimeout(() => postalCode.current?.focus(), 1000);
            }}
            isOnPanel
          />
        </View>
      </View>
      <View style={lookup.cities.length > 0 && styles.above}>
        <FocusHighlightTextField
          {...fieldOf('postalCode')}
          ref={postalCode}
          label="ZIP/POSTAL CODE"
          accessibilityLabel="property-zipcode-input"
          error={missing.postalCode}
          onChangeText={code => {
            fill({ postalCode: code });
            lookup.clear();
            if (isPostalCode(code)) lookup.lookUpAfterTyping(code);
          }}
        />
        {lookup.cities.length > 0 && (
          <MatchList isOnPanel onClose={lookup.clear}>
            {lookup.cities.map(({ city, state }) => (
              <MatchRow
                key={`city-result-${city}`}
                accessibilityLabel={`welcome-zipcode-result-${city}`}
                text={`${city}, ${state}`}
                onPress={() => {
                  lookup.clear();
                  postalCode.current?.blur();
                  fill({ locality: city, region: state });
                }}
              />
            ))}
          </MatchList>
        )}
      </View>
      <FocusHighlightTextField
        {...fieldOf('nickname')}
        label="PROPERTY DISPLAY NAME"
        accessibilityLabel="property-nickname-input"
        description="This is how your property will be referenced."
      />
      <PrimaryButton
        content="CREATE"
        accessibilityLabel="create-property-btn"
        disabled={isCreating}
        onPress={create}
        style={styles.button}
      />
    </FormScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.ground },
  content: { paddingBottom: 40 },
  location: { alignItems: 'center', padding: 15 },
  row: { flexDirection: 'row' },
  city: { flex: 1 },
  // Its label needs this much on small phones.
  region: { width: '50%', minWidth: 180 },
  above: { zIndex: 2 },
  button: { margin: 15 },
});
