/*
 * Checks when the carousel scrolls by itself and when it opens a picture. The carousel library is
 * replaced by a stub that records the index, and the store event by a spy, while fake timers step
 * through the delays.
 */
import { act, render } from '@testing-library/react-native';
import type { RefObject } from 'react';
import type { Item } from '@/backend';
import { asUuid } from '@/lib/ids';
import { initialState } from '@/state/initial';
import { sharedSubs } from '@/state/shared';
import { store } from '@/store';
import { ItemPictureCarousel } from '../carousel/ItemPictureCarousel';

/**
 * The prefix `mock` is required: Jest moves `jest.mock` above the imports and rejects other
 * outside variables in its factory.
 */
const mockScrollTo = jest.fn();
jest.mock('react-native-reanimated-carousel', () => ({
  Carousel: ({ ref }: { ref: RefObject<object> }) => {
    // Fills the ref as the real component would. Without it the optional calls on the ref would
    // silently do nothing.
    ref.current = { scrollTo: ({ index }: { index: number }) => mockScrollTo(index) };
    return null;
  },
}));
const showContent = jest.fn();

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  store.register({
    subs: sharedSubs,
    events: { 'show-content': (_, { imageLink }) => showContent(imageLink) },
  });
  store.reset(initialState());
});
afterEach(() => jest.useRealTimers());

const carousel = (details: object, labelRequests = 0) => (
  <ItemPictureCarousel
    id={asUuid('i')}
    item={{ contents: [{ id: 'l', category: 'nameplate', link: '/label' }], ...details } as unknown as Item}
    isLoading={false}
    isExample={false}
    labelRequests={labelRequests}
  />
);
const wait = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));

test('the photo of the label is scrolled into view and opened each time it is requested', async () => {
  const item = { primaryImage: { id: 'p', link: '/photo', level: 'Asset' } };
  const { rerender } = render(carousel(item));
  // Longer than both delays, to prove that mounting alone opens nothing.
  await wait(2000);
  expect(showContent).not.toHaveBeenCalled();
  for (const times of [1, 2]) {
    rerender(carousel(item, times));
    await wait(1000);
    expect(showContent.mock.calls).toEqual(Array(times).fill(['/label']));
  }
  // The slides are photo, label, add, so the label is at index 1, once per request.
  expect(mockScrollTo.mock.calls).toEqual([[1], [1]]);
});

test('an item with only a placeholder offers to add a picture', async () => {
  render(carousel({ primaryImage: { id: 'p', link: '/drawn', level: 'default' } }));
  await wait(400);
  // Placeholder, label, add: the last index is 2.
  expect(mockScrollTo.mock.calls).toEqual([[2]]);
});
