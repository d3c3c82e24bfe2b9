/*
 * Checks the rules of the provider form: which fields get an error message, in which order, and
 * which values are sent. Each error case derives the form's initial texts from the stored provider
 * and lays the typed texts over them, because phone numbers and e-mail addresses are checked only
 * if they differ from the initial text.
 */
import {
  type ProviderTexts,
  type ProviderValues,
  providerErrors,
  providerInput,
  providerTextsOf,
} from '../rules';

const unnamed = ['firstName', 'First Name or Company name is required.'];
const noAddress = ['email', 'Please enter a valid email address.'];
const tooLong = (field: string) => [field, 'Phone number is too long (requires 10 digits)'];
const tooShort = (field: string) => [field, 'Phone number is too short (requires 10 digits)'];
const ann = { firstName: 'Ann' };

// With the country's 1 the office number has eleven digits, but passes because only the ten
// national digits count. In the last case, 303-555-01422 has eleven digits without such a prefix
// and is too long, and (303) 555-014 has nine and is too short.
test.each<[string, stored: ProviderValues | undefined, typed: Partial<ProviderTexts>, messages: string[][]]>([
  ['a last name alone', undefined, { lastName: 'Lee' }, [unnamed]],
  ['a company alone', undefined, { companyName: 'Pipes' }, []],
  ['a first name of blanks', undefined, { firstName: ' ' }, [unnamed]],
  ['an emptied name', ann, { firstName: '' }, [unnamed]],
  ['an e-mail address with a name', ann, { email: 'Ann Lee <ann@example.com>' }, []],
  ['a number stored with brackets', { ...ann, homePhone: '(303) 555-0142' }, {}, []],
  ['a number that is still being typed', ann, { otherPhone: '303 555 0142' }, []],
  ['an untouched foreign number', { ...ann, officePhone: '+44 20 7946 0000' }, {}, []],
  ['an untouched invalid e-mail address', { ...ann, email: 'ann at home' }, {}, []],
  ["a number with the country's 1", ann, { officePhone: '+1 (303) 555-0142' }, []],
  ['an emptied number', { ...ann, mobilePhone: '911' }, { mobilePhone: '' }, []],
  [
    'several mistakes, in the order of the fields',
    undefined,
    { mobilePhone: '303-555-01422', iphonePhone: '(303) 555-014', email: 'ann@' },
    [unnamed, noAddress, tooShort('iphonePhone'), tooLong('mobilePhone')],
  ],
])('the error messages for %s', (_, stored, typed, messages) => {
  const before = providerTextsOf(stored);
  // Comparing entries also checks the order: name, e-mail, then phones as in `phoneFields`.
  expect(Object.entries(providerErrors({ ...before, ...typed }, before))).toEqual(messages);
});

test('typed phone numbers are sent formatted, everything else as stored or typed', () => {
  const stored = { ...ann, homePhone: '+1 (303) 555-0142', readOnly: false };
  // `readOnly` must be gone, as it is no form field. `toEqual` ignores undefined properties, so
  // the empty fields need no mention.
  expect(providerInput(stored, { mobilePhone: '+1303.555.0177', email: 'Ann <ann@example.com>.' })).toEqual({
    firstName: 'Ann',
    homePhone: '+1 (303) 555-0142',
    mobilePhone: '303-555-0177',
    email: 'Ann <ann@example.com>',
  });
});
