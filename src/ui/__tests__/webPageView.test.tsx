/*
 * Replaces the web view with a plain view that counts how often it is mounted, then ends the
 * page's process several times.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { WebPageView } from '../WebPageView';

const mockOpened = jest.fn();
jest.mock('react-native-webview', () => ({
  WebView: function MockPage(props: object) {
    const { useEffect } = jest.requireActual('react');
    const { View } = jest.requireActual('react-native');
    // The empty list makes this run once per mount, so renders alone are not counted.
    useEffect(() => mockOpened(), []);
    return <View testID="page" {...props} />;
  },
}));

test.each(['contentProcessDidTerminate', 'renderProcessGone'])(
  'a web page whose process was ended is reopened once: %s',
  event => {
    mockOpened.mockClear();
    render(<WebPageView uri="https://a.test" onLoadEnd={() => {}} />);
    for (let times = 0; times < 3; times++) fireEvent(screen.getByTestId('page'), event);
    // The first opening and one reload.
    expect(mockOpened).toHaveBeenCalledTimes(2);
  },
);
