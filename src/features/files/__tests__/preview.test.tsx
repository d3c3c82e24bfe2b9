/*
 * Checks what a tap on a file's preview leads to: the full-size photo, a page inside the app, the
 * browser, or a message. Navigation, outside apps and the store's `dispatch` are replaced, so each
 * test looks only at the call that was made.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import type { AnyFile } from '@/backend';
import { openUrl } from '@/device/outsideApps';
import { navigateToRoute } from '@/routes';
import { store } from '@/store';
import { Preview } from '../detail/Preview';

jest.mock('@/device/outsideApps');
jest.mock('@/routes', () => ({ ...jest.requireActual('@/routes'), navigateToRoute: jest.fn() }));

beforeEach(() => jest.clearAllMocks());

/**
 * `clearAllMocks` forgets the calls before each test but keeps this empty implementation, so no
 * event reaches a handler.
 */
const dispatched = jest.spyOn(store, 'dispatch').mockImplementation(() => {});
const show = (file: object) => render(<Preview file={file as AnyFile} isEditing={false} />);

test('a photo opens at its full size', () => {
  // The two addresses differ, to show that the tap uses `link` and not the smaller `imageLink` of
  // the card.
  show({ mediaType: 'image/jpeg', link: 'https://a.test/full', imageLink: 'https://a.test/card' });
  fireEvent.press(screen.getByLabelText('files-detail-preview'));
  expect(dispatched).toHaveBeenLastCalledWith([
    'show-content',
    expect.objectContaining({ imageLink: 'https://a.test/full' }),
  ]);
});

test('a web page opens inside the app, an insecure one in the browser', () => {
  show({ mediaType: 'text/html', link: 'https://a.test' });
  fireEvent.press(screen.getByText('VIEW'));
  expect(navigateToRoute).toHaveBeenCalledWith(
    'asset-webview',
    expect.objectContaining({ uri: 'https://a.test' }),
  );
  // `screen` now stands for this second render, so the next press hits the insecure page.
  show({ mediaType: 'text/html', link: 'http://a.test' });
  fireEvent.press(screen.getByText('VIEW'));
  // Still the one call from the secure page: the second press did not navigate.
  expect(navigateToRoute).toHaveBeenCalledTimes(1);
  expect(openUrl).toHaveBeenCalledWith('http://a.test');
});

test('a link that is not a web address is not opened', () => {
  show({ mediaType: 'text/html', link: 'javascript:alert(1)' });
  fireEvent.press(screen.getByText('VIEW'));
  expect(navigateToRoute).not.toHaveBeenCalled();
  expect(dispatched).toHaveBeenLastCalledWith(['modal', 'This link cannot be opened.']);
});
