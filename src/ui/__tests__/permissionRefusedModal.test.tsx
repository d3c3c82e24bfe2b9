/*
 * Imitates two returns to the app, the first without the permission and the second with it. The
 * dialog has to ask again each time and close only on the second.
 */
import { act, render } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { PermissionRefusedModal } from '../PermissionModals';

test('the dialog closes when the user returns from the settings with the permission granted', async () => {
  const watch = jest.spyOn(AppState, 'addEventListener');
  const isGiven = jest.fn().mockResolvedValueOnce(false).mockResolvedValue(true);
  const close = jest.fn();
  render(<PermissionRefusedModal type="location" isGranted={isGiven} onClose={close} />);
  const comeBack = () =>
    act(async () => {
      // Calls the listeners that the dialog registered, as the system would.
      for (const [, onChange] of watch.mock.calls) onChange('active');
    });

  await comeBack();
  expect(close).not.toHaveBeenCalled();
  await comeBack();
  expect(close).toHaveBeenCalled();
});
