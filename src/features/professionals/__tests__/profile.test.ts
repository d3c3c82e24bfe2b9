/*
 * Tests the profile form from its checks and link prefill to saving, uploading and the hook that
 * keeps the edits. The backend calls, image resizing, `dispatch` and the routes are mocked, while
 * the form logic and the store itself are real. Most cases start from `sound`, a form without
 * errors, and change only the fields they are about.
 */
import { act, renderHook } from '@testing-library/react-native';
import { RequestFailure, runMutation, upload } from '@/backend';
import { type Profile, sessionSubs } from '@/features/session/subs';
import { formEditsPart } from '@/state/formEdits';
import { initialState } from '@/state/initial';
import { savesPart } from '@/state/saves';
import { sharedEvents } from '@/state/shared';
import { store } from '@/store';
import { type ProfileForm, phoneToPrefillProLink, profileErrors, profileToForm } from '../profile';
import { saveProProfile, uploadProfilePictures } from '../saveProProfile';
import { useProProfileForm } from '../useProProfileForm';

jest.mock('@/backend', () => ({
  ...jest.requireActual('@/backend'),
  runMutation: jest.fn(),
  upload: jest.fn(),
}));
jest.mock('@/device/pictures', () => ({ resizeImageForUpload: async () => 'file:///anew.jpg' }));
// Only the exported `dispatch` is replaced, so saving does not change the store. The last test
// still changes it through store.dispatchSync.
jest.mock('@/store', () => ({ ...jest.requireActual('@/store'), dispatch: jest.fn() }));
jest.mock('@/routes', () => ({ useIfOnTop: jest.fn() }));

/**
 * The link has separators on purpose: its ten digits must pass the check, and are compared without
 * separators when a save is refused.
 */
const sound: ProfileForm = {
  email: 'pia@example.test',
  firstName: 'Pia',
  proReferralLinkPath: '303-555-0100',
};

// The messages must come in the order of profileErrors, with the link before the phones, whatever
// the order of the keys here. Only digits count: 303555010x has nine, so it is too short, and
// 303-555-01001 has eleven, so it is too long.
test.each<[Partial<ProfileForm>, string[]]>([
  [{ officePhone: '', mobilePhone: '303 555 0101' }, []],
  [{ firstName: '', companyName: 'Pipes' }, []],
  [
    { firstName: undefined, proReferralLinkPath: '' },
    ['First name or last name or company name is required', 'Pro Link is required'],
  ],
  [{ proReferralLinkPath: '303-555-01001' }, ['Your Pro Link is too long (requires 10 digits)']],
  [{ proReferralLinkPath: '303555010x' }, ['Your Pro Link is too short (requires 10 digits)']],
  [
    { mobilePhone: '230-355-50100', officePhone: '555-010-0', proReferralLinkPath: '303-555' },
    [
      'Your Pro Link is too short (requires 10 digits)',
      'Your Office Phone is too short (requires 10 digits)',
      'Your Mobile Phone is too long (requires 10 digits)',
    ],
  ],
])('the form with %j shows the errors %j', (fields, messages) => {
  // With no saved values to compare with, every filled-in number counts as changed and is checked.
  expect(profileErrors({ ...sound, ...fields }, {}).map(([, message]) => message)).toEqual(messages);
});

// An office phone that is filled in but incomplete gives undefined even beside a complete mobile
// phone: the mobile phone is used only if there is no office phone.
test.each<[Partial<ProfileForm>, string | undefined]>([
  [{ officePhone: '303-555-0101', mobilePhone: '303-555-0102' }, 'officePhone'],
  [{ mobilePhone: '303-555-0102' }, 'mobilePhone'],
  [{ officePhone: '555-010-1', mobilePhone: '303-555-0102' }, undefined],
  [{ officePhone: '303-555-0101', proReferralLinkPath: '123' }, undefined],
])('with %j the link is filled in from the %s', (fields, phone) => {
  expect(phoneToPrefillProLink({ ...sound, proReferralLinkPath: '', ...fields })).toBe(phone);
});

// Only `changes` goes to the upload, so the saved pictures are not sent again. The removed logo
// becomes null, while the untouched photo becomes an undefined link, which toEqual treats as
// absent. The address loses its __typename because profileToForm copies only the known address
// fields.
test('a saved profile is sent in the format of the backend, with only the removed picture cleared', async () => {
  jest.mocked(runMutation).mockResolvedValue({ me_update: {} } as never);
  const saved = {
    email: sound.email,
    proReferralLinkPath: '3035550100',
    address: { __typename: 'StreetAddress', locality: 'Boulder' },
    personImage: { link: 'https://pictures.test/pia' },
    companyImage: { link: 'https://pictures.test/pipes' },
  } as unknown as Profile;
  const changes = { logo: null };
  await saveProProfile({ ...profileToForm(saved), ...changes }, await uploadProfilePictures(changes));
  expect(jest.mocked(runMutation).mock.lastCall?.[1]).toEqual({
    email: sound.email,
    proReferralLinkPath: '3035550100',
    address: { locality: 'Boulder' },
    companyImageLink: null,
  });
  expect(upload).not.toHaveBeenCalled();
});

test('a photo is re-encoded without its location, and a logo keeps its transparency', async () => {
  await uploadProfilePictures({
    photo: { uri: 'file:///pia.jpg', mediaType: 'image/jpeg' },
    logo: { uri: 'file:///pipes.png', mediaType: 'image/png' },
  });
  // Both uploads are started together, so the addresses are sorted before they are compared.
  expect(
    jest
      .mocked(upload)
      .mock.calls.map(([uri]) => uri)
      .sort(),
  ).toEqual(['file:///anew.jpg', 'file:///pipes.png']);
});

// An empty list of errors, or an error without a status, counts as a conflict. The second and
// third rows differ only in the own link: 3035550100 equals the digits of the link in `sound`, so
// the link is unchanged and cannot be what was refused.
test.each([
  [[], undefined, 'link-taken'],
  [[{ message: 'No.' }], '303-555-0199', 'link-taken'],
  [[{ message: 'No.' }], '3035550100', 'failed'],
  [[{ status: 409 }], undefined, 'link-taken'],
  [[{ status: 500 }], undefined, 'failed'],
])(
  'a refusal with the errors %j, where the own link is %s, means: %s',
  async (problems, ownLink, outcome) => {
    jest.mocked(runMutation).mockRejectedValue(new RequestFailure('refused', 'No.', { problems }));
    expect(await saveProProfile(sound, {}, ownLink).catch(() => 'failed')).toBe(outcome);
  },
);

// The hook lays the user's edits over the current profile. After the refresh the typed name stays,
// and the new tag line shows because that field was not edited.
test('typed text survives a refresh of the user', () => {
  store.reset(initialState());
  // The hook reads the profile and keeps its edits and saving state in the store, so these parts
  // are registered before it is rendered.
  for (const part of [{ events: sharedEvents, subs: sessionSubs }, formEditsPart, savesPart])
    store.register(part);
  const userIs = (user: Partial<Profile>) =>
    act(() => store.dispatchSync(['assoc-in', ['store', 'auth'], { user }]));
  userIs({ firstName: 'Pia' });
  const { result } = renderHook(() => useProProfileForm({ focus: jest.fn(), scrollTo: jest.fn() }));
  act(() => result.current.change({ firstName: 'Philippa' }));
  userIs({ firstName: 'Pia', tagLine: 'At your service' });
  expect(result.current.form).toMatchObject({ firstName: 'Philippa', tagLine: 'At your service' });
});
