/*
 * Renders form fields in their various states: plain, on panels, as dropdowns, with autocomplete,
 * and as read-only rows. Stories that need state delegate to components below, which hold the
 * typed or chosen values and pass them back to the fields. The autocomplete searches a local list
 * after a delay, so it behaves like a remote search without a server.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { moneyInputFilter } from '@/lib/money';
import {
  AutocompleteField,
  colors,
  DropdownField,
  FocusHighlightTextField,
  FormScrollView,
  LabelValueRow,
  LinkRow,
  OptionList,
  PhoneRow,
  PrimaryButton,
  SectionCard,
  ShadowCard,
  Text,
  TextField,
  VerticalStack,
} from '@/ui';
import type { Story } from './registry';
import { tell } from './taps';

/**
 * These functions use `page`, which is declared further down. That works because they run only
 * after the whole module has loaded; reading `page` directly while this object is built would
 * throw.
 */
export const fieldStories: Record<string, Story> = {
  'Text fields': () => <TextFields />,
  'Fields on panels': () => <Panels />,
  Dropdown: () => <Dropdowns />,
  Autocomplete: () => <Autocomplete />,
  Rows: () => (
    <VerticalStack gap={15} style={[page, { backgroundColor: colors.ground }]}>
      <ShadowCard>
        <LabelValueRow label="Brand" text="Brightwater" />
        <LabelValueRow label="Model" content={<Text color={colors.link}>KX-200</Text>} />
        <PhoneRow label="Mobile" number="(303) 555-0142" canText />
        <LinkRow label="Website" text="brightwater.example" kind="url" />
        <LinkRow label="E-mail" text="help@brightwater.example" kind="email" />
      </ShadowCard>
      <SectionCard label="MATCHES">
        <OptionList
          data={[{ label: 'Dishwasher' }, { label: 'Dryer' }]}
          value="dryer"
          onSelect={tell('option')}
        />
      </SectionCard>
    </VerticalStack>
  ),
};

const page = { padding: 15 };

/**
 * The nickname is the one controlled field, and the button changes it from outside. The price
 * field passes its input through `moneyInputFilter`, while the date field relies on a mask.
 */
function TextFields() {
  const [nickname, setNickname] = useState('Lake house');
  return (
    <View style={[page, { backgroundColor: colors.ground }]}>
      <TextField label="First name" optional accessibilityLabel="first" placeholder="As on the invoice" />
      <TextField label="Nickname" value={nickname} onChangeText={setNickname} accessibilityLabel="nickname" />
      <TextField
        label="E-mail"
        defaultValue="mara@"
        error="This is not an e-mail address"
        accessibilityLabel="email"
      />
      <TextField label="Price" format={moneyInputFilter} accessibilityLabel="price" />
      <TextField label="Date" mask="99/99/9999" description="MM DD YYYY" accessibilityLabel="date" />
      <TextField label="Notes" multiline defaultValue={'Two lines\nof notes'} accessibilityLabel="notes" />
      <TextField label="Password" secureTextEntry defaultValue="open-sesame" accessibilityLabel="password" />
      <TextField label="Account" editable={false} defaultValue="Cannot be changed" />
      <PrimaryButton
        content="SET BY PROGRAM"
        onPress={() => setNickname('Set by program')}
        style={{ marginTop: 15 }}
      />
    </View>
  );
}

/** Fields as they look in forms that fill the screen. */
function Panels() {
  // Undefined means that no state is chosen yet. Both rows below share this value, so a choice in
  // one dropdown shows in the other as well. The rows differ only in their error, which puts a
  // field with an error text next to the same field without one.
  const [region, setRegion] = useState<string>();
  return (
    <View style={{ backgroundColor: colors.ground }}>
      <FocusHighlightTextField label="Brand" accessibilityLabel="brand" />
      <FocusHighlightTextField label="Model" defaultValue="KX-200" accessibilityLabel="model" />
      <FocusHighlightTextField label="Comment" optional description="Whatever helps to find it." />
      <FocusHighlightTextField label="Street" error="Please enter the street" accessibilityLabel="street" />
      <FocusHighlightTextField label="Notes" multiline defaultValue={'Two lines\nof notes'} />
      {[undefined, 'Please choose'].map(error => (
        <View key={error ?? ''} style={{ flexDirection: 'row' }}>
          <View style={{ flex: 1 }}>
            <FocusHighlightTextField label="City" error={error} />
          </View>
          <View style={{ flex: 1 }}>
            <DropdownField
              label="State"
              data={['Maine', 'Vermont']}
              value={region}
              onChange={setRegion}
              error={error}
              isOnPanel
            />
          </View>
        </View>
      ))}
    </View>
  );
}

/**
 * Forty years in descending order, from 2026 (index 0) to 1987 (index 39), long enough to make the
 * list scroll in most dropdown heights.
 */
const years = Array.from({ length: 40 }, (_, index) => 2026 - index);

/**
 * Shows a dropdown with nothing chosen, one with a value from the start, and one with an error.
 * The year starts at 2019, which is in `years` at index 7; a starting value outside the list would
 * match no option.
 */
function Dropdowns() {
  const [unit, setUnit] = useState<string>();
  const [year, setYear] = useState(2019);
  return (
    <VerticalStack gap={20} style={page}>
      <DropdownField
        label="Repeats every"
        data={['Days', 'Weeks', 'Months', 'Years']}
        value={unit}
        onChange={setUnit}
        accessibilityLabel="unit"
      />
      <DropdownField label="Year" data={years} value={year} onChange={setYear} accessibilityLabel="year" />
      <DropdownField label="State" data={['Maine', 'Vermont']} error="Please choose a state" />
    </VerticalStack>
  );
}

/**
 * The string is split at spaces, so a brand name cannot contain one. Names also serve as ids in
 * the matches and must therefore be unique.
 */
const brands =
  'Ashgrove Brightwater Brook Brunnell Castlemere Dunmore Eastlake Fernhill Goldcrest Harrow'.split(' ');
/**
 * Finds the text anywhere in a name, ignoring case: `RO` gives Ashgrove, Brook and Harrow. Empty
 * text matches all ten brands.
 */
const findBrands = async (text: string) => {
  // The wait of 700 ms leaves time to see the field while it is searching. It cannot be cancelled,
  // so an answer may arrive after the text has changed again.
  await new Promise(done => setTimeout(done, 700));
  return brands
    .filter(name => name.toLowerCase().includes(text.toLowerCase()))
    .map(name => ({ id: name, name }));
};

/**
 * Typing and choosing a match both set `brand`, so the line after "Chosen" also follows text that
 * was merely typed. The fixed height of 500 and the additional fields give the form something to
 * scroll, with the suggestions near its top.
 */
function Autocomplete() {
  const [brand, setBrand] = useState('');
  return (
    <FormScrollView style={[{ height: 500 }, { backgroundColor: colors.ground }]}>
      <AutocompleteField
        input={FocusHighlightTextField}
        label="Brand"
        value={brand}
        onChangeText={setBrand}
        search={findBrands}
        keyOf={match => match.id}
        nameOf={match => match.name}
        onSelect={match => setBrand(match.name)}
        accessibilityLabel="brand"
      />
      <FocusHighlightTextField label="Model" accessibilityLabel="model" />
      <FocusHighlightTextField label="Serial number" />
      <FocusHighlightTextField label="Nickname" />
      <FocusHighlightTextField label="Bar code" />
      <FocusHighlightTextField label="Colour" />
      <Text style={page}>Chosen: {brand}</Text>
    </FormScrollView>
  );
}
