/*
 * Checks that parts compare as numbers, that missing parts count as zero, that `-rc1` ranks below
 * its release but `-production` does not, and that no version is never newer.
 */
import { isNewerVersion } from '../versions';

test.each([
  ['4.10', '4.9', true],
  ['4.9', '4.10', false],
  ['4.16', '4.16.0', false],
  ['4.16.0', '4.16', false],
  ['4.16.1-rc1', '4.16.1', false],
  ['4.16.1', '4.16.1-rc1', true],
  ['4.16.1-production', '4.16.1', false],
  ['4.16.1.0', '4.16.1', false],
  ['4.16.2', '4.16.1', true],
  ['4.16.1-rc2', '4.16.1-rc1', true],
  ['4.16.1-beta', '4.16.1-alpha', true],
  ['', '4.16.1', false],
  [undefined, '4.16.1', false],
])('%s is newer than %s: %s', (version, than, newer) => {
  expect(isNewerVersion(version, than)).toBe(newer);
});
