/*
 * Checks that `DurationField` counts from its latest props: after a rerender from 3 years to 18
 * months, a tap on + must report 19 months, not 4 years.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { DurationField } from '../DurationField';

jest.mock('@/device/crash');

test('the number follows a duration saved by another member in the meantime', () => {
  const changed = jest.fn();
  const fieldFor = (unit: 'years' | 'months', value: number) => (
    <DurationField warranty={{ duration: { unit, value } }} onChange={changed} />
  );
  const { rerender } = render(fieldFor('years', 3));
  rerender(fieldFor('months', 18));
  fireEvent.press(screen.getByText('+'));
  expect(changed).toHaveBeenCalledWith({ isForLife: false, duration: { unit: 'months', value: 19 } });
});
