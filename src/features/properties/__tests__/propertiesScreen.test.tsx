/*
 * Tests when the list of homes is requested, and how it is searched and sorted. `get-properties`
 * is replaced by a mock that only counts the requests, and `answer` plays the part of the backend.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { initialState } from '@/state/initial';
import { sharedSubs } from '@/state/shared';
import { store } from '@/store';
import { propertyListSubs } from '../events';
import { PropertiesScreen } from '../PropertiesScreen';

const home = (nickname: string) => ({ property: { id: nickname, uuid: `uuid-${nickname}`, nickname } });
const ask = jest.fn();

beforeEach(() => {
  jest.useFakeTimers();
  ask.mockClear();
  store.register({
    subs: { ...sharedSubs, ...propertyListSubs },
    events: {
      'get-properties': ask,
      'get-properties-success': ({ db }) => {
        db.data.queries.properties = { loading: false, data: { me: { propertyRights: rights } } } as never;
      },
    },
  });
  store.reset(initialState());
});

afterEach(() => jest.useRealTimers());

/**
 * Lets the waiting events run first, because a request that was just dispatched is not counted
 * yet.
 */
const asked = async () => {
  await act(() => jest.advanceTimersByTimeAsync(0));
  return ask.mock.calls.length;
};
let rights: object[];
const answer = (...homes: object[]) => {
  rights = homes;
  act(() => store.dispatchSync(['get-properties-success']));
};

test('an empty list is loaded only once, even if it stays empty', async () => {
  render(<PropertiesScreen />);
  expect(await asked()).toBe(1);
  answer();
  expect(await asked()).toBe(1);

  answer(home('Cabin'), home('attic'));
  const search = (text: string) => fireEvent.changeText(screen.getByPlaceholderText('SEARCH'), text);
  // Neither "attx" nor "attxy" occurs in a name, yet together they lead to only one more request.
  for (const text of ['att', 'attx', 'attxy']) search(text);
  expect(screen.queryByText('ATTIC')).toBeNull();
  expect(await asked()).toBe(2);

  // A single space counts as no search. Attic comes first although it is listed second and written
  // in lower case.
  search(' ');
  const names = screen.getAllByText(/^(CABIN|ATTIC)$/).map(({ props }) => props.children);
  expect(names).toEqual(['ATTIC', 'CABIN']);
});
