/*
 * Checks which contact details a provider's list row shows, and how a pasted e-mail address or a
 * website becomes text that can be linked.
 */
import { contactLines, ensureHttpPrefix, extractEmailAddress } from '../contacts';

// The home number is dropped because there is an office number. In the last case `otherPhone`
// wins, as it is tried before `iphonePhone`.
test.each([
  [{ website: 'HTTPS://Pipes.example', email: 'Ann@Example.com' }, ['pipes.example', 'ann@example.com']],
  [{ officePhone: '3035550140', homePhone: '3035550141' }, ['303-555-0140']],
  [{ iphonePhone: '3035550143', otherPhone: '3035550142' }, ['303-555-0142']],
])('the list shows the contact details of %j', (provider, lines) => {
  expect(contactLines(provider)).toEqual(lines);
});

test.each([
  [extractEmailAddress, 'Ann Lee <ann@example.com>', 'ann@example.com'],
  [extractEmailAddress, '\u202Aann@example.com\u202C', 'ann@example.com'],
  [ensureHttpPrefix, 'pipes.example', 'http://pipes.example'],
  [ensureHttpPrefix, 'HTTPS://pipes.example', 'HTTPS://pipes.example'],
])('%p finds the address in %j', (addressOf, text, address) => {
  expect(addressOf(text)).toBe(address);
});
