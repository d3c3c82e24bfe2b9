/*
 * Tests the form for a new home through its rendered screen, and two pure helpers through tables
 * of cases. The backend and the phone's location are mocked, while the store and the saving logic
 * are real, so the tests can count the requests that a user's actions cause. Fake timers control
 * the typing pause, and the small helpers below type, press and wait by accessibility label.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { runMutation, runQuery } from '@/backend';
import { currentLocationAddress } from '@/device/location';
import { isPostalCode } from '@/features/properties/addresses';
import { initialState } from '@/state/initial';
import { savesPart } from '@/state/saves';
import { sharedSubs } from '@/state/shared';
import { store } from '@/store';
import { NewPropertyScreen } from '../NewPropertyScreen';
import { newPropertyInput } from '../newProperty';

// Only the two request functions are replaced. The rest of the module stays real, such as the
// RequestFailure class that the saving code throws.
jest.mock('@/backend', () => ({
  ...jest.requireActual('@/backend'),
  runQuery: jest.fn(),
  runMutation: jest.fn(),
}));
jest.mock('@/device/location', () => ({ currentLocationAddress: jest.fn() }));

const mutate = runMutation as jest.Mock;
// The store is shared by all tests in this file, so its parts are registered once. The modal event
// gets a handler that does nothing.
beforeAll(() => {
  store.register(savesPart);
  store.register({ subs: sharedSubs, events: { modal: () => {} } });
});
// Clearing the mocks forgets their calls, which the tests count. Resetting the store drops state
// that an earlier test left behind.
beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  store.reset(initialState());
  (runQuery as jest.Mock).mockResolvedValue({ lookupZipcode: [{ city: 'Boulder', state: 'CO' }] });
});
afterEach(() => jest.useRealTimers());

const type = (label: string, text: string) => fireEvent.changeText(screen.getByLabelText(label), text);
/**
 * The async variant also lets promises settle between timers, so a wait of 0 is enough for a
 * mocked answer to reach the screen.
 */
const wait = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
const press = async (label: string) => {
  fireEvent.press(screen.getByLabelText(label));
  await wait(0);
};
/**
 * Lists the postal codes sent to the backend, in order, read from the variables in the second
 * argument of each call.
 */
const asked = () => (runQuery as jest.Mock).mock.calls.map(([, { zipcode }]) => zipcode);

test('only a typed and complete postal code is looked up, once typing has paused', async () => {
  render(<NewPropertyScreen />);
  type('property-zipcode-input', '80302');
  await wait(900);
  type('property-zipcode-input', '8030');
  await wait(2000);
  // The complete code stood for only 900 milliseconds before it was cut to four digits, and the
  // incomplete code is not looked up even after 2000.
  expect(asked()).toEqual([]);
  type('property-zipcode-input', 'V6b1a1 ');
  await wait(1000);
  // The request carries the code in its normal spelling, while the field keeps the typed text,
  // including the trailing space.
  expect(asked()).toEqual(['V6B 1A1']);
  expect(screen.getByLabelText('property-zipcode-input').props.value).toBe('V6b1a1 ');

  await press('welcome-zipcode-result-Boulder');
  type('property-address1-input', '12 Alder Lane');
  (currentLocationAddress as jest.Mock).mockResolvedValue({ city: 'Austin', postalCode: '78701' });
  await press('welcome-zipcode-use-current-location');
  await wait(2000);
  expect(screen.getByLabelText('property-zipcode-input').props.value).toBe('78701');
  // The typed street belonged to another city, so it is cleared.
  expect(screen.getByLabelText('property-address1-input').props.value).toBe('');
  // The list still holds only the typed code: 78701 came from the phone, and no lookup followed
  // within two seconds.
  expect(asked()).toEqual(['V6B 1A1']);

  // The location now has a postal code but no city, so the typed city must survive.
  type('property-city-input', 'Austin');
  (currentLocationAddress as jest.Mock).mockResolvedValue({ postalCode: '78701' });
  await press('welcome-zipcode-use-current-location');
  expect(screen.getByLabelText('property-city-input').props.value).toBe('Austin');

  // The user types a city before the phone has found its location: the typed city stays.
  (currentLocationAddress as jest.Mock).mockImplementation(async () => {
    // Typing inside the mock places the edit between the press and the answer, so Seattle arrives
    // too late to replace Aspen.
    type('property-city-input', 'Aspen');
    return { city: 'Seattle' };
  });
  await press('welcome-zipcode-use-current-location');
  expect(screen.getByLabelText('property-city-input').props.value).toBe('Aspen');
});

test('CREATE sends one request at a time, even across visits, and a failed request keeps the form', async () => {
  const fillInAndCreate = async () => {
    type('property-zipcode-input', '80302');
    await wait(1000);
    await press('welcome-zipcode-result-Boulder');
    await press('create-property-btn');
  };
  // Holds the resolver of the latest request, so the test decides when the backend answers. Until
  // then the request counts as under way.
  let answer = (_: object) => {};
  mutate.mockImplementation(
    () =>
      new Promise(resolve => {
        answer = resolve;
      }),
  );
  const { unmount } = render(<NewPropertyScreen />);
  await press('create-property-btn');
  // One message each for the city, the region and the postal code. The name is not required.
  expect(screen.getAllByText('This field is required.')).toHaveLength(3);
  expect(mutate).not.toHaveBeenCalled();

  await fillInAndCreate();
  // The first request is still unanswered when the user leaves. The second visit sends the same
  // values, and the list below must still hold one request.
  unmount();
  render(<NewPropertyScreen />);
  await fillInAndCreate();
  expect(mutate.mock.calls.map(([, variables]) => variables)).toEqual([
    {
      address: { locality: 'Boulder', region: 'CO', postalCode: '80302', country: 'USA' },
      nickname: 'MY HOME IN BOULDER',
    },
  ]);

  // An answer without a property counts as a failure. The form keeps its values, and the next
  // press may send a second request.
  answer({ property_create: { property: null } });
  await wait(0);
  expect(screen.getByLabelText('property-city-input').props.value).toBe('Boulder');
  await press('create-property-btn');
  expect(mutate).toHaveBeenCalledTimes(2);
});

// A name of spaces is trimmed to nothing and falls back to the city in capitals, while a real name
// keeps its spelling. The region decides the country: ON gives Canada, TX gives the USA.
test.each([
  [{ locality: 'Ottawa', region: 'ON', nickname: ' ' }, 'Canada', 'MY HOME IN OTTAWA'],
  [{ locality: 'Austin', region: 'TX', nickname: 'Lake House' }, 'USA', 'Lake House'],
])('the country and name of the new home %j', (property, country, nickname) => {
  expect(newPropertyInput(property)).toMatchObject({ address: { country }, nickname });
});

// Spaces around the code, lower case and a missing inner space are accepted. A Canadian code never
// starts with D, so the last case fails despite its correct pattern.
test.each([
  ['12345', true],
  [' 12345-6789', true],
  ['1234', false],
  ['K1A 0B1', true],
  ['k1a0b1 ', true],
  ['D1A 0B1', false],
])('is "%s" a postal code?', (text, expected) => expect(isPostalCode(text)).toBe(expected));
