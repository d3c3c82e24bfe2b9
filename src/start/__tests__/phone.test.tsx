/**
 * The app as each phone loads it, against the local backend. Where a new screen uses a part of the phone that
 * browsers lack, this way goes on through it.
 */
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { registerRootComponent } from 'expo';
import { File, Paths } from 'expo-file-system';
import { launchImageLibraryAsync } from 'expo-image-picker';
import { getSecret } from '@/device/secureStore';

jest.mock('expo', () => ({ ...jest.requireActual('expo'), registerRootComponent: jest.fn() }));
jest.mock('expo-image-picker');
jest.mock('expo-local-authentication', () => ({
  ...jest.requireActual('expo-local-authentication'),
  isEnrolledAsync: async () => true,
  supportedAuthenticationTypesAsync: async () => [],
}));

const patiently = { timeout: 30_000 };
const control = async (name: string) => (await screen.findAllByTestId(name, {}, patiently)).at(-1)!;
const see = async (text: string) => (await screen.findAllByText(text, {}, patiently)).at(-1)!;
const tap = async (name: string) => fireEvent.press(await control(name));
const tapText = async (text: string) => fireEvent.press(await see(text));
const type = async (name: string, text: string) => fireEvent.changeText(await control(name), text);

test('the app starts, signs in, opens a room and an item, and sends a photo of its label', async () => {
  const errors = jest.spyOn(console, 'error');
  require('../../../index');
  const [Root] = jest.mocked(registerRootComponent).mock.lastCall!;
  render(<Root />);

  await tap('first-launch-skip-tutorial');
  await type('reset-password-input-login-email', 'owner@example.test');
  await type('signin-input-password', 'open-sesame');
  fireEvent(await screen.findByLabelText(/^Use .+ for future logins$/, {}, patiently), 'valueChange', true);
  await tap('signin-login-button');
  await tap('groups-array-element-Kitchen');
  await tap('asset-edit-group');
  await screen.findByLabelText('Move Stove', {}, patiently);
  await tap('asset-group-done-button');
  await waitFor(() => expect(screen.queryByText('EDIT KITCHEN')).toBeNull(), patiently);
  expect(await getSecret('abodely-password')).toBe('open-sesame');
  await tapText('New range hood');
  await see('PURCHASE DATE');

  const photo = new File(Paths.cache, 'label.jpg');
  photo.write('The picture of a label');
  jest
    .mocked(launchImageLibraryAsync)
    .mockResolvedValue({ canceled: false, assets: [{ uri: photo.uri, width: 4, height: 3 }] });
  await tap('asset-edit-button');
  await tap('add-item-button-add-photo');
  await tap('camera-or-gallery-choose');
  await see('REMOVE');
  await tapText('SEND');
  await see('PROCESSING');
  expect(errors).not.toHaveBeenCalled();
}, 240_000); // With an empty cache the whole app is translated first.
