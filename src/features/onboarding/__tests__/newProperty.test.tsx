import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { runQuery } from '@/backend';
import { currentLocationAddress } from '@/device/location';
import { isPostalCode } from '@/features/properties/addresses';
import { genericSubs } from '@/state/generic';
import { initialState } from '@/state/initial';
import { store } from '@/store';
import { NewPropertyScreen } from '../NewPropertyScreen';
import { toCreate } from '../newProperty';

jest.mock('@/backend', () => ({ ...jest.requireActual('@/backend'), runQuery: jest.fn() }));
jest.mock('@/device/location', () => ({ currentLocationAddress: jest.fn() }));

const mutate = jest.fn();
beforeAll(() => {
  store.register({
    subs: genericSubs,
    events: { modal: () => {}, mutate: (_, ...args) => void mutate(...args) },
  });
});
beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  store.reset(initialState());
  (runQuery as jest.Mock).mockResolvedValue({ lookupZipcode: [{ city: 'Boulder', state: 'CO' }] });
});
afterEach(() => jest.useRealTimers());

const type = (label: string, text: string) => fireEvent.changeText(screen.getByLabelText(label), text);
const wait = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
const press = async (label: string) => {
  fireEvent.press(screen.getByLabelText(label));
  await wait(0);
};
const asked = () => (runQuery as jest.Mock).mock.calls.map(([, { zipcode }]) => zipcode);

test('only a typed and complete postal code is looked up, once typing has paused', async () => {
  render(<NewPropertyScreen />);
  type('property-zipcode-input', '80302');
  await wait(900);
  type('property-zipcode-input', '8030');
  await wait(2000);
  expect(asked()).toEqual([]);
  type('property-zipcode-input', '80302');
  await wait(1000);
  expect(asked()).toEqual(['80302']);

  await press('welcome-zipcode-result-Boulder');
  (currentLocationAddress as jest.Mock).mockResolvedValue({ city: 'Austin', postalCode: '78701' });
  await press('welcome-zipcode-use-current-location');
  await wait(2000);
  expect(screen.getByLabelText('property-zipcode-input').props.value).toBe('78701');
  expect(asked()).toEqual(['80302']);
});

test('a refused home leaves the form as it was', async () => {
  render(<NewPropertyScreen />);
  await press('create-property-btn');
  expect(screen.getAllByText('This field is required.')).toHaveLength(3);
  expect(mutate).not.toHaveBeenCalled();

  type('property-zipcode-input', '80302');
  await wait(1000);
  await press('welcome-zipcode-result-Boulder');
  await press('create-property-btn');
  await press('create-property-btn');
  expect(mutate).toHaveBeenCalledTimes(1);
  const { variables, success, error } = mutate.mock.calls[0][1];
  expect(variables).toEqual({
    address: { locality: 'Boulder', region: 'CO', postalCode: '80302', country: 'USA' },
    nickname: 'MY HOME IN BOULDER',
  });
  for (const refuse of [error, () => success({ property_create: { property: null } })]) {
    act(() => refuse());
    expect(screen.getByLabelText('property-city-input').props.value).toBe('Boulder');
    await press('create-property-btn');
  }
  expect(mutate).toHaveBeenCalledTimes(3);
});

test.each([
  [{ locality: 'Ottawa', region: 'ON', nickname: ' ' }, 'Canada', 'MY HOME IN OTTAWA'],
  [{ locality: 'Austin', region: 'TX', nickname: 'Lake House' }, 'USA', 'Lake House'],
])('%j', (property, country, nickname) => {
  expect(toCreate(property)).toMatchObject({ address: { country }, nickname });
});

test.each([
  ['12345', true],
  ['12345-6789', true],
  ['1234', false],
  ['K1A 0B1', true],
  ['k1a 0b1', false],
  ['K1A0B1', false],
])('is "%s" a postal code?', (text, expected) => expect(isPostalCode(text)).toBe(expected));
