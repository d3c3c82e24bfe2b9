import { act, render, screen } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { TaskCard } from '../cards/TaskCard';

test('an app tells the new day, whether its screen stays on past midnight or it was away', () => {
  const watch = jest.spyOn(AppState, 'addEventListener');
  jest.useFakeTimers({ now: new Date(2026, 4, 1, 20) });
  render(<TaskCard task={{ title: 'Mow', due: '2026-05-02T12:00:00Z', completed: null, repeat: null }} />);
  screen.getByText('Tomorrow');

  act(() => jest.advanceTimersByTime(4 * 3_600_000));
  screen.getByText('Today');

  jest.setSystemTime(new Date(2026, 4, 3, 8));
  act(() => {
    for (const [, onChange] of watch.mock.calls) onChange('active');
  });
  screen.getByText('Yesterday');
});
