import { useRef, useState } from 'react';
import { StyleSheet, type TextInput, View } from 'react-native';
import { isPostalCode, normalizePostalCode, regionCodes } from '@/features/properties/addresses';
import { addressFields } from '@/features/properties/saveHome';
import { useIfOnTop, useRouteParams } from '@/routes';
import { checkOnlineOrWarn } from '@/state/showRequestFailure';
import { useSave } from '@/state/useSave';
import { useVisit } from '@/state/visit';
import { dispatch } from '@/store';
import {
  AutocompleteDropdown,
  colors,
  DropdownField,
  FocusHighlightTextField,
  FormScrollView,
  MatchRow,
  PrimaryButton,
  SuggestionFieldProvider,
  useOtherFieldFocus,
} from '@/ui';
import { LocationButton } from './LocationButton';
import { createProperty, missingFieldErrors, type NewProperty, newPropertyInput } from './newProperty';
import { usePostalCodeLookup } from './usePostalCodeLookup';

/** Creates a home from its address. The phone's location or a postal code can fill in most of the fields. */
export function NewPropertyScreen() {
  const { data, welcome = false } = useRouteParams('property-create');
  const [property, setProperty] = useState<NewProperty>({
    locality: data?.city,
    region: data?.state,
    postalCode: data?.zipcode,
  });
  const [showsMissing, setShowsMissing] = useState(false);
  const { isSaving, save } = useSave('Your property was not created.');
  const visit = useVisit();
  const ifOnTop = useIfOnTop();
  const lookup = usePostalCodeLookup();
  const lookupField = useOtherFieldFocus(lookup.clear);
  const street2 = useRef<TextInput>(null);
  const city = useRef<TextInput>(null);
  const postalCode = useRef<TextInput>(null);
  const focusing = useRef<ReturnType<typeof setTimeout>>(undefined);

  const missing = showsMissing ? missingFieldErrors(property) : {};
  const fill = (values: NewProperty) => setProperty(now => ({ ...now, ...values }));
  const fieldOf = (name: keyof NewProperty) => ({
    value: property[name],
    onChangeText: (text: string) => fill({ [name]: text }),
  });

  const create = () => {
    if (!checkOnlineOrWarn()) return;
    setShowsMissing(true);
    if (Object.keys(missingFieldErrors(property)).length > 0) return;

    save(
      async () => {
        const created = await createProperty(property, visit);
        const open = () => dispatch(['new-property-created', created, welcome]);
        // Without a home, the user sees only the onboarding. So the first home opens even if they have left
        // this form.
        if (welcome) open();
        else
          ifOnTop(open, () => {
            dispatch(['new-property-created-late']);
            // Without this message, a user who has opened the form again might create the same home twice.
            dispatch(['modal', `${created.nickname} was added to your properties.`]);
          });
      },
      `Your property "${newPropertyInput(property).nickname}" was not created.`,
    );
  };

  // After the user has chosen a state, a timer moves the focus to the postal code. A touch cancels this
  // timer, as the user is already doing something else. The result `false` lets the touch reach its target.
  const keepFocus = () => {
    clearTimeout(focusing.current);
    return false;
  };

  return (
    <View style={styles.page} onStartShouldSetResponderCapture={keepFocus}>
      <FormScrollView style={styles.page} contentContainerStyle={styles.content} bottomOffset={80}>
        <View style={styles.location}>
          <LocationButton
            text="Get Full Address"
            accessibilityLabel="welcome-zipcode-use-current-location"
            value={addressFields.map(field => property[field]).join()}
            onFound={({ streetNumber, street, city, usaState, postalCode }) => {
              const street1 = [streetNumber, street].filter(Boolean).join(' ');
              lookup.clear();
              // The phone's location replaces the whole address, and empties the fields that it has no value
              // for. Otherwise a typed street could end up in another city. Exception: the typed city stays
              // if the phone found the typed postal code, but no city.
              setProperty(({ nickname, locality, postalCode: typed = '' }) => ({
                nickname,
                street1,
                locality: city ?? (normalizePostalCode(typed) === postalCode ? locality : undefined),
                region: usaState,
                postalCode,
              }));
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
                // Waits until the list of states has closed.
                focusing.current = setTimeout(() => postalCode.current?.focus(), 1000);
              }}
              isOnPanel
            />
          </View>
        </View>
        <View style={lookup.cities.length > 0 && styles.above}>
          <SuggestionFieldProvider value={lookupField}>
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
          </SuggestionFieldProvider>
          {lookup.cities.length > 0 && (
            <AutocompleteDropdown isOnPanel onClose={lookup.clear}>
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
            </AutocompleteDropdown>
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
          disabled={isSaving}
          onPress={create}
          style={styles.button}
        />
      </FormScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.ground },
  content: { paddingBottom: 40 },
  location: { alignItems: 'center', padding: 15 },
  row: { flexDirection: 'row' },
  city: { flex: 1 },
  // Wide enough for the field's label on small phones.
  region: { width: '50%', minWidth: 180 },
  above: { zIndex: 2 },
  button: { margin: 15 },
});
