import { act, render, screen } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { TaskCard } from '../cards/TaskCard';

test('an app that was left open overnight tells the new day', () => {
  const watch = jest.spyOn(AppState, 'addEventListener');
  jest.useFakeTimers({ now: new Date(2026, 4, 1, 20) });
  render(<TaskCard task={{ title: 'Mow', due: '2026-05-02T12:00:00Z', completed: null, repeat: null }} />);
  screen.getByText('Tomorrow');

  jest.setSystemTime(new Date(2026, 4, 2, 8));
  act(() => {
    for (const [, onChange] of watch.mock.calls) onChange('active');
  });
  screen.getByText('Today');
});
