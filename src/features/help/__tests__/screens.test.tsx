/*
 * Renders help screens against the real store, filled in advance with the result of the item's
 * query. The open helper resets the state, mounts a screen inside a route for item "a" and waits
 * for pending work, so the tests can look at the screen right after it. The last test needs no
 * store data and renders its component directly.
 */
import { NavigationRouteContext } from '@react-navigation/native';
import { act, render, screen } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import type { QuestionAnswer } from '@/backend';
import { slotName } from '@/state/index';
import { initialState } from '@/state/initial';
import { sharedSubs } from '@/state/shared';
import { store } from '@/store';
import { ItemHelpScreen } from '../ItemHelpScreen';
import { helpPart } from '../index';
import { Answer } from '../questions/Answer';
import { QuestionsScreen } from '../questions/QuestionsScreen';

// Renders nothing in place of this section, so its texts cannot mix with the offers that are
// compared below.
jest.mock('@/features/guides/PartsManualsAndVideos', () => ({ PartsManualsAndVideos: () => null }));

/**
 * Takes the place of the store's query event, so a request is recorded instead of sent.
 */
const query = jest.fn();
beforeAll(() => {
  store.register(helpPart);
  store.register({ events: { query }, subs: sharedSubs });
});

async function open(Screen: ComponentType, item: object) {
  const state = initialState();
  // The slot must be named after the same uuid as the route parameter below, or the screen would
  // not find its item.
  const queries = { [slotName(['asset', 'a'])]: { loading: false, data: { asset: { uuid: 'a', ...item } } } };
  store.reset({ ...state, data: { ...state.data, queries } });
  render(
    <NavigationRouteContext value={{ key: 'help', name: 'help', params: { item: 'a' } }}>
      <Screen />
    </NavigationRouteContext>,
  );
  // The timer fires after the promises that are already queued, and act applies the state updates
  // they cause before the test goes on.
  await act(() => new Promise(resolve => setTimeout(resolve)));
}

const refrigerator = { uuid: '579aba41-32a7-4898-8199-025ea716a741' };
const registration = { manufacturerRegistrationWebsite: 'https://maker.example/register' };

// The second case has only a registration page, so no maker section is expected. The third has no
// manufacturer name, which gives the plain heading "Support".
test.each<[string, object, string[]]>([
  ['a refrigerator without a model', { tag: refrigerator, model: null }, ['Shop for a new one']],
  ['a model that can only be registered', { canAskQuestion: true, model: registration }, ['Ask an Expert']],
  ['a maker without a name', { model: { manufacturerSupportPhone: '555-0101' } }, ['Support', '555-0101']],
  [
    'a maker with pages',
    { manufacturerName: 'Ann', model: { manufacturerSupportWebsite: 'maker.example', ...registration } },
    ['Ann Support', 'Open Support Website', 'Open Registration Website'],
  ],
])('the help center offers a call, a visit and more for %s', async (_, item, offers) => {
  await open(ItemHelpScreen, item);
  expect(screen.getAllByText(/^Schedule a/)).toHaveLength(2);
  const shown = screen.getAllByText(/^Ask an|^Shop|Support|Website|555/);
  // Comparing the whole list checks the order on the screen and that no other matching text is
  // shown.
  expect(shown.map(({ children }) => children.join(''))).toEqual(offers);
});

test('without a model no questions are requested, and none are shown', async () => {
  await open(QuestionsScreen, { model: null });
  expect(screen.getByText('0 answered questions')).toBeVisible();
  // The spy is not cleared in this file, so a query made by an earlier test could count here too.
  expect(query).not.toHaveBeenCalled();
});

// The first product also shows that an id is put before the name, while a null id leaves the name
// alone.
test('a related part without a shop link cannot be pressed', () => {
  const products = [
    { rendoID: '7', name: 'Shelf', retailLinks: [{ link: 'https://shop.example/7' }] },
    { rendoID: null, name: 'Hinge', retailLinks: [] },
  ];
  render(<Answer question={{ answer: 'Replace it.', products } as unknown as QuestionAnswer} />);
  expect(screen.getByText('7: Shelf')).toBeEnabled();
  expect(screen.getByText('Hinge')).toBeDisabled();
});
