/*
 * Takes a postal code from typing or from the phone's location, looks up its cities and passes the
 * result on to the form for a new home. Both sources fill the same state and use the same lookup,
 * but typing waits for a pause while a found location is looked up at once. Choosing a city sends
 * city, state and code to the form. The NEXT button sends the code alone, so the user can go on
 * when no city is found.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { editionLink } from '@/config';
import { logClickEvent } from '@/device/analytics';
import { openUrl } from '@/device/outsideApps';
import { isPostalCode } from '@/features/properties/addresses';
import { navigateToRoute } from '@/routes';
import {
  colors,
  FormScrollView,
  IndeterminateProgressBar,
  OptionList,
  PlainTextInput,
  PrimaryButton,
  ProgressBar,
  SectionCard,
  Text,
  useDelayedAutoFocus,
} from '@/ui';
import { LocationButton } from './LocationButton';
import { usePostalCodeLookup } from './usePostalCodeLookup';

/**
 * Finds the city of a postal code. Then opens the form for a new home, with the city and the postal code
 * filled in.
 */
export function ZipCodeScreen() {
  // Holds the text as it was typed. The lookup normalizes its own copy, so the field does not
  // change under the user's fingers.
  const [zipcode, setZipcode] = useState('');
  // A failed lookup arrives here as an empty list, the same as a code without cities, so there is
  // no error state to show.
  const { cities, isLoading, ...lookup } = usePostalCodeLookup();
  const input = useDelayedAutoFocus(zipcode);

  return (
    <FormScrollView style={styles.page} contentContainerStyle={styles.content}>
      <View style={styles.location}>
        <LocationButton
          text="Get Zip Code"
          accessibilityLabel="property-use-current-location"
          value={zipcode}
          onFound={({ postalCode = '' }) => {
            // Drops the cities of the earlier code first. If the location has no complete postal
            // code, no new lookup follows, and the old cities would otherwise stay under the new
            // text.
            lookup.clear();
            // A location without a postal code empties the field, because the default above is an
            // empty text.
            setZipcode(postalCode);
            if (isPostalCode(postalCode)) lookup.lookUp(postalCode);
          }}
        />
      </View>
      <SectionCard label="ZIP/POSTAL CODE">
        <PlainTextInput
          ref={input}
          accessibilityLabel="welcome-zipcode-input"
          spokenLabel="ZIP/POSTAL CODE"
          autoCapitalize="none"
          value={zipcode}
          onChangeText={code => {
            setZipcode(code);
            // An emptied field has nothing to look up, so the results are cleared without waiting
            // for a pause.
            if (code) lookup.lookUpAfterTyping(code);
            else lookup.clear();
          }}
          style={styles.input}
        />
        {isLoading ? <IndeterminateProgressBar /> : <ProgressBar fillWidth={500} />}
        {cities.length > 0 && (
          <Text color={colors.secondaryText} style={styles.hint}>
            See a match? Select it:
          </Text>
        )}
        {cities.length > 0 && !isLoading && (
          <OptionList
            data={cities.map(city => ({ ...city, label: `${city.city}, ${city.state}` }))}
            onSelect={({ city, state }) =>
              navigateToRoute('property-create', { data: { city, state, zipcode } })
            }
          />
        )}
      </SectionCard>
      {cities.length === 0 && <PrivacyNote />}
      <PrimaryButton
        content="NEXT"
        accessibilityLabel="create-property-zipcode-next-btn"
        disabled={isLoading}
        onPress={() => {
          logClickEvent('welcome-zipcode-use-current-location');
          // An untouched field is sent as undefined, so the form gets no postal code instead of an
          // empty one.
          navigateToRoute('property-create', { data: { zipcode: zipcode || undefined } });
        }}
      />
    </FormScrollView>
  );
}

/**
 * Takes the place of the city list: it is rendered only while there are no cities to choose from.
 */
const PrivacyNote = () => (
  <View>
    <Text color={colors.secondaryText}>
      Your data is secure with us. We use bank-level security and encryption and never share or sell your
      contact information.
    </Text>
    <Text color={colors.secondaryText}>
      {'For more details, see our '}
      <PageLink text="terms of use" page="terms-of-use" />
      {' and '}
      <PageLink text="privacy policy" page="privacy" />
    </Text>
  </View>
);
/**
 * A text nested in another text, so that the link flows and wraps with the sentence around it.
 */
const PageLink = ({ text, page }: { text: string; page: 'terms-of-use' | 'privacy' }) => (
  <Text
    accessibilityRole="link"
    color={colors.secondaryText}
    onPress={() => openUrl(editionLink(page) ?? '')}
    style={styles.link}
  >
    {text}
  </Text>
);

/**
 * The links have the same color as the note, so the underline is what sets them apart.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.ground },
  content: { padding: 15, gap: 15 },
  location: { alignItems: 'center' },
  input: { fontSize: 17, height: 40, padding: 0 },
  hint: { marginVertical: 10 },
  link: { textDecorationLine: 'underline' },
});
