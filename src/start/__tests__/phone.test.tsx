/**
 * Runs the code for Android and iOS, not for browsers, against the local backend. If a new screen uses a part
 * of the phone that browsers lack, extend this test so that it opens that screen.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { registerRootComponent } from 'expo';
import { getDocumentAsync } from 'expo-document-picker';
import { File, Paths } from 'expo-file-system';
import { launchImageLibraryAsync } from 'expo-image-picker';
import * as Notifications from 'expo-notifications';
import { Platform, Share } from 'react-native';
import NativeShare from 'react-native-share';
import { getSecret } from '@/device/secureStore';

jest.mock('expo', () => ({ ...jest.requireActual('expo'), registerRootComponent: jest.fn() }));
jest.mock('expo-document-picker');
jest.mock('expo-image-picker', () => ({
  launchImageLibraryAsync: jest.fn(),
  // The tests run with all permissions refused.
  requestMediaLibraryPermissionsAsync: async () => ({ granted: false }),
  requestCameraPermissionsAsync: async () => ({ granted: false }),
  getPendingResultAsync: async () => null,
}));
jest.mock('react-native-share', () => ({ __esModule: true, default: { open: jest.fn() } }));
jest.mock('expo-local-authentication', () => ({
  ...jest.requireActual('expo-local-authentication'),
  isEnrolledAsync: async () => true,
  supportedAuthenticationTypesAsync: async () => [],
}));

const patiently = { timeout: 30_000 };
const control = async (name: string) => (await screen.findAllByTestId(name, {}, patiently)).at(-1)!;
const see = async (text: string) => (await screen.findAllByText(text, {}, patiently)).at(-1)!;
const gone = (name: string) => waitFor(() => expect(screen.queryAllByTestId(name).length).toBe(0), patiently);
const tap = async (name: string) => fireEvent.press(await control(name));
const tapText = async (text: string) => fireEvent.press(await see(text));
const type = async (name: string, text: string) => fireEvent.changeText(await control(name), text);

function fileOnPhone(name: string) {
  const file = new File(Paths.cache, name);
  file.write(`What ${name} holds`);
  return file.uri;
}

const putInGallery = (name: string, type: 'image' | 'video') =>
  jest
    .mocked(launchImageLibraryAsync)
    .mockResolvedValue({ canceled: false, assets: [{ uri: fileOnPhone(name), type, width: 4, height: 3 }] });

/** Opens a notification about the item whose screen lies below the form, then goes back to the form. */
async function lookAtNotification() {
  const { getOpenScreens } = require('@/routes') as typeof import('@/routes');
  const { dispatch } = require('@/store') as typeof import('@/store');
  const names = () => getOpenScreens()?.routes.map(({ name }) => name);
  const before = names() ?? [];
  const item = getOpenScreens()?.routes.find(({ name }) => name === 'asset')?.params as { id: string };
  dispatch(['push-notification-received', { foreground: false, data: { asset: item.id } }]);
  await waitFor(() => expect(names()).toEqual([...before, 'asset']), patiently);
  await tap('nav-back-button');
}

async function addFile(opener: string, source: string, title: string) {
  await tapText(opener);
  await tap('files-edit-button-add-photo');
  await tapText(source);
  await gone('files-edit-button-add-photo');
  await type('files-edit-input-title', title);
  await lookAtNotification();
  await tap('files-edit-button-upload');
  await gone('files-edit-button-upload');
  await see(title);
}

async function share(title: string) {
  const open = Platform.OS === 'android' ? jest.mocked(NativeShare.open) : jest.spyOn(Share, 'share');
  open.mockReset().mockResolvedValue({} as never);
  await tapText(title);
  await tap('nav-share');
  await waitFor(() => expect(open).toHaveBeenCalled(), patiently);
  return (open.mock.lastCall?.[0] as { url?: string } | undefined)?.url;
}

async function signIn(email: string) {
  await type('reset-password-input-login-email', email);
  await type('signin-input-password', 'open-sesame');
  fireEvent(await screen.findByLabelText(/^Use .+ for future logins$/, {}, patiently), 'valueChange', true);
}

/** The push tokens under which the signed-in user gets notifications. */
const pushTokens = async () => {
  const { runQuery } = require('@/backend') as typeof import('@/backend');
  const { me } = await runQuery('query/initial-data');
  return me?.apps?.map(({ deviceToken }) => deviceToken);
};

test("the app starts, signs in, uploads and shares an item's files, and keeps two users' sessions apart", async () => {
  const errors = jest.spyOn(console, 'error');
  require('../../../index');
  const [Root] = jest.mocked(registerRootComponent).mock.lastCall!;
  render(<Root />);

  await tap('first-launch-skip-tutorial');
  await signIn('owner@example.test');
  await tap('signin-login-button');
  await tap('groups-array-element-Kitchen');
  await tap('asset-edit-group');
  await screen.findByLabelText('Move Stove', {}, patiently);
  await tap('asset-group-done-button');
  await gone('asset-group-done-button');
  expect(await getSecret('abodely-password')).toBe('open-sesame');
  await tapText('New range hood');
  await see('PURCHASE DATE');

  putInGallery('label.jpg', 'image');
  await tap('asset-edit-button');
  await tap('add-item-button-add-photo');
  await tap('camera-or-gallery-photo');
  // The message opens over the form. Both are modal, so the test library counts both as hidden. The test must
  // include hidden elements to find the message.
  const overForm = { includeHiddenElements: true };
  await screen.findByText('Please allow Abodely to access your camera.', overForm, patiently);
  fireEvent.press(screen.getByTestId('prompt-modal-button-cancel', overForm));
  await tap('add-item-button-add-photo');
  await tap('camera-or-gallery-choose');
  await see('REMOVE');
  await tapText('SEND');
  await see('PROCESSING');

  const name = 'Guarantee 12.04.2024';
  const paper = { uri: fileOnPhone('copy-1.2024'), name, mimeType: 'application/pdf', lastModified: 0 };
  jest.mocked(getDocumentAsync).mockResolvedValue({ canceled: false, assets: [paper] });
  await tapText('MY DOCUMENTS');
  await addFile('Add Document', 'UPLOAD FILE', 'Guarantee');
  putInGallery('noise.mov', 'video');
  await addFile('Add Photo or Video', 'CHOOSE FROM GALLERY', 'The noise');

  expect(await share('The noise')).toMatch(/^file:.+\.mov$/);
  await tap('nav-back-button');
  expect(await share('Guarantee')).toMatch(/^file:.+\.pdf$/);
  expect(await pushTokens()).toContain('push-token-0');

  // At this sign-out the phone is offline, so the first attempt to withdraw the push token fails. The token
  // belongs to the first user, so the next user must still get a new one.
  jest.spyOn(Notifications, 'unregisterForNotificationsAsync').mockRejectedValueOnce(new Error('Offline'));
  (require('@/store') as typeof import('@/store')).dispatch(['logout']);
  await signIn('reader@example.test');
  await tap('signin-login-button');
  await control('groups-array-element-Kitchen');
  await waitFor(async () => expect(await pushTokens()).toEqual(['push-token-1']), patiently);

  // Imitates an app that was removed and installed again: an iPhone keeps its secrets, but no other data.
  await AsyncStorage.clear();
  require('../startUp').startUp();
  await tap('first-launch-skip-tutorial');
  await control('signin-login-button');
  expect(errors).not.toHaveBeenCalled();
}, 240_000); // With an empty cache, the whole app has to be compiled first.
