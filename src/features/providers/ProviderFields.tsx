/*
 * Draws the text fields of the provider form without holding any state: the texts and errors come
 * in from the form, and each edit goes back as a change of one field. The fields are chained, each
 * naming the one that follows, and phone numbers are regrouped when the user leaves them.
 */
import { Platform } from 'react-native';
import { formatPhoneNumber } from '@/lib/phone';
import { type FormFields, TextField } from '@/ui';
import { type ProviderErrors, type ProviderField, type ProviderTexts, phoneFields } from './rules';

interface ProviderFieldsProps {
  texts: ProviderTexts;
  errors: ProviderErrors;
  fields: FormFields<ProviderField>;
  onChange: (change: Partial<ProviderTexts>) => void;
}

export function ProviderFields({ texts, errors, fields, onChange }: ProviderFieldsProps) {
  // `next` is the field that follows in the chain; the notes come last and have none. Each phone
  // field names `email`, so the chain does not step from one phone number to another.
  const fieldOf = (field: ProviderField, name: string, next?: ProviderField) => ({
    ...fields.propsOf(field, next),
    accessibilityLabel: `service-provider-edit-input-${name}`,
    value: texts[field],
    error: errors[field],
    // The computed key sends only the edited field, so the receiver has to merge the change into
    // the other texts.
    onChangeText: (text: string) => onChange({ [field]: text }),
  });

  return (
    <>
      <TextField {...fieldOf('firstName', 'first-name', 'lastName')} label="First Name" />
      <TextField {...fieldOf('lastName', 'last-name', 'professionName')} label="Last Name" />
      <TextField {...fieldOf('professionName', 'service-type', 'companyName')} label="Service Type" />
      <TextField {...fieldOf('companyName', 'company-name', 'mobilePhone')} label="Company Name" />
      {phoneFields.map(({ field, label }) => (
        <TextField
          key={field}
          {...fieldOf(field, `${label.toLowerCase()}-phone`, 'email')}
          label={label}
          keyboardType="phone-pad"
          onBlur={() => {
            // Formatting waits for the blur, so the text does not change under the cursor while
            // the user types.
            const grouped = formatPhoneNumber(texts[field]);
            // Without this comparison, merely leaving a field whose number is already grouped
            // would count as an edit.
            if (grouped !== texts[field]) onChange({ [field]: grouped });
          }}
        />
      ))}
      <TextField
        {...fieldOf('email', 'email', 'website')}
        {...asTyped}
        label="Email"
        keyboardType="email-address"
      />
      <TextField
        {...fieldOf('website', 'website', 'note')}
        {...asTyped}
        label="Website"
        keyboardType={Platform.OS === 'android' ? 'default' : 'url'}
      />
      <TextField {...fieldOf('note', 'notes')} label="Notes" multiline />
    </>
  );
}

/**
 * Spread into the email and website fields, where capitals or corrections would spoil the input.
 * It may stand below the component because it is read only when that renders.
 */
const asTyped = { autoCapitalize: 'none', autoCorrect: false } as const;
