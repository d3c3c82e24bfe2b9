/*
 * Checks that checkRecipient refuses incomplete or invalid entries with the right messages, and
 * that it returns the cleaned address.
 */
import { checkRecipient } from '../transfer';

const ann = { firstName: 'Ann', lastName: 'Lee', email: 'ann@example.test' };

test.each([
  [
    { firstName: '', lastName: '', email: '' },
    { firstName: 'First Name is required.', lastName: 'Last Name is required.', email: 'Email is required.' },
  ],
  [{ ...ann, lastName: '' }, { lastName: 'Last Name is required.' }],
  [{ ...ann, email: 'ann@example.t' }, { email: 'Please enter a valid email address.' }],
])('the recipient %j is refused', (typed, errors) => {
  // Compares the whole result, so an extra error message or a returned recipient fails the test
  // too.
  expect(checkRecipient(typed)).toEqual({ errors });
});

test('the e-mail address is sent as it was checked', () => {
  // Here the address is wrapped in a name, angle brackets, an invisible direction mark and a
  // space.
  const typed = { ...ann, email: 'Ann Lee <\u202Aann@example.test >' };
  expect(checkRecipient(typed)).toEqual({ recipient: ann, errors: {} });
});
