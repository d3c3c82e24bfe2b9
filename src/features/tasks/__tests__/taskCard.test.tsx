/*
 * Checks that task cards and lists follow the calendar while they stay on screen. Fake timers set
 * the day, then a test lets midnight pass or replays the app's return to the foreground.
 * `getByText` throws if the text is absent, so it serves as the assertion.
 */
import { act, render, screen } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { slotName } from '@/state';
import { initialState } from '@/state/initial';
import { sharedSubs } from '@/state/shared';
import { store } from '@/store';
import { TaskCard } from '../cards/TaskCard';
import { taskSubs } from '../events';
import { TasksScreen } from '../timeline/TasksScreen';

const task = { title: 'Mow', due: '2026-05-02T12:00:00Z', completed: null, repeat: null };
/**
 * Set up before rendering, as it records the handlers that `returnOn` calls later.
 */
const watch = jest.spyOn(AppState, 'addEventListener');
const returnOn = (day: Date) => {
  // Moving the clock does not run timers, so the update has to come from the handlers.
  jest.setSystemTime(day);
  act(() => {
    for (const [, onChange] of watch.mock.calls) onChange('active');
  });
};
afterEach(() => jest.useRealTimers());

test('the relative due date is updated at midnight and when the app returns', () => {
  jest.useFakeTimers({ now: new Date(2026, 4, 1, 20) });
  render(<TaskCard task={task} />);
  screen.getByText('Tomorrow');

  // From 20:00, four hours lead exactly to midnight on 2 May, the due day.
  act(() => jest.advanceTimersByTime(4 * 3_600_000));
  screen.getByText('Today');

  returnOn(new Date(2026, 4, 3, 8));
  screen.getByText('Yesterday');
});

test('on the next day an unfinished task moves to the list of past due tasks', () => {
  jest.useFakeTimers({ now: new Date(2026, 4, 2, 20) });
  const state = initialState();
  state.store.selectedProperty = { id: 'home' } as never;
  const entity = { id: 'home', timeline: [{ ...task, uuid: 'mow' }] };
  state.data.queries[slotName('timeline')] = { loading: false, data: { entity } };
  store.register({ subs: { ...sharedSubs, ...taskSubs } });
  store.reset(state);
  render(<TasksScreen />);
  screen.getByText('UP NEXT');

  returnOn(new Date(2026, 4, 3, 8));
  screen.getByText('PAST DUE');
});

const done = { ...task, completed: '2026-04-30T12:00:00Z' };
/**
 * Completed on 30 April and due on 2 May: the repeating task still shows its due date, where the
 * one-time task reads "Done".
 */
const weekly = { ...done, repeat: { unit: 'weeks', value: 1 } as const };
test.each([
  ['Done', { task: done }],
  ['05/02/2026', { task: weekly }],
  ['Done 04/30/2026', { task: weekly, showsCompletion: true }],
])('the card of a completed task reads "%s"', (text, props) => {
  jest.useFakeTimers({ now: new Date(2026, 5, 1) });
  render(<TaskCard {...props} />);
  screen.getByText(text);
});
