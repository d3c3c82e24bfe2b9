/*
 * Checks the rules behind the file forms and the detail screen: the default group and title, the
 * kind of preview, the errors for emptied fields, and the values that are sent to the backend.
 */
import type { AnyFile } from '@/backend';
import type { Place } from '@/state/places';
import { defaultGroup } from '@/state/places';
import { draftOf, errorsOf, fileInput, previewOf } from '../detail/rules';
import { defaultTitle, fileFormSettings } from '../forms/categories';

const file = (fields: object) => ({ id: 'file', title: 'Title', description: null, ...fields }) as AnyFile;
const note = file({ category: 'note', link: 'data:,Old' });
const page = file({ category: 'document', mediaType: 'text/html', link: 'https://example.test' });

// 'Everything Else' wins even if it is not first. Without it the first group other than 'Examples'
// is taken, and 'Examples' alone gives no group.
test.each([
  [['Kitchen', 'Everything Else'], 'Everything Else'],
  [['Examples', 'Paint samples', 'Kitchen'], 'Paint samples'],
  [['Examples'], undefined],
])('among the groups %j, a file is added to %s', (names, expected) => {
  expect(defaultGroup(names.map(name => ({ name }) as Place))?.name).toBe(expected);
});

test.each([
  ['receipts', '03-07-2026'],
  ['documents', 'document'],
])('%s without a title are named %s', (key, title) => {
  // Month 2 is March, as months count from 0. At 23:00 local time it is already the next day in
  // UTC in zones west of it, so the title has to use the local date.
  expect(defaultTitle(fileFormSettings(key), new Date(2026, 2, 7, 23).getTime())).toBe(title);
});

// A video with the media type of a web page shows as a video, but as a link while its
// `shareStatus` is 'pending'.
test.each([
  [{ category: 'receipt', mediaType: 'application/pdf' }, 'pdf'],
  [{ category: 'nameplate' }, 'image'],
  [{ category: 'video', mediaType: 'text/html' }, 'video'],
  [{ category: 'video', mediaType: 'text/html', shareStatus: 'pending' }, 'link'],
  [{ category: 'note', mediaType: 'text/plain' }, undefined],
])('%j shows as %s', (fields, preview) => {
  expect(previewOf(file(fields))).toBe(preview);
});

// A note needs a title and a body. A web page needs only its link, and a single space counts as
// empty.
test.each([
  [note, { title: '', link: '' }, { title: 'Title is required.', link: 'Body is required.' }],
  [page, { title: '', link: ' ' }, { link: 'This field is required.' }],
])('an emptied field shows an error (%#)', (edited, typed, errors) => {
  expect(errorsOf(edited, { ...draftOf(edited), ...typed })).toEqual(errors);
});

test.each([
  [note, { link: '5%, ä' }, { link: 'data:,5%25%2C%20%C3%A4' }],
  [page, { link: ' example.test/a ' }, { link: 'https://example.test/a' }],
  [file({ link: 'ftp://example.test' }), { title: '' }, { title: '', link: 'ftp://example.test' }],
])('typed fields are normalised, the others are sent unchanged (%#)', (edited, typed, sent) => {
  const fields = fileInput(edited, { ...draftOf(edited), ...typed });
  expect(fields).toEqual({ title: 'Title', description: null, ...sent });
});
