/*
 * Taps rows and links and checks what would be opened or dialled. The module that leaves the app
 * is mocked, so its recorded calls are the result, and they are cleared before each test.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { openUrl, startPhoneCall } from '@/device/outsideApps';
import { HyperlinkText } from '../HyperlinkText';
import { LinkRow, type LinkRowProps, PhoneRow } from '../LabelValueRow';

jest.mock('@/device/outsideApps');
beforeEach(() => jest.clearAllMocks());

test.each<[Omit<LinkRowProps, 'label'>, string[]]>([
  [{ kind: 'url', text: 'bell.example' }, ['https://bell.example']],
  [
    { kind: 'email', text: 'Ann <ann@example.test>', address: 'ann@example.test' },
    ['mailto:ann@example.test'],
  ],
  [{ kind: 'url', text: null }, []],
  [{ kind: 'email', text: ' ' }, []],
])('a tap on the row %j opens %j', (row, links) => {
  render(<LinkRow label="Row" {...row} />);
  fireEvent.press(screen.getByText('Row'));
  expect(jest.mocked(openUrl).mock.calls.flat()).toEqual(links);
});

// A closing bracket stays if the address itself opened it, as in "Mars_(planet)", but not if it
// closes the sentence's own bracket. Full stops, commas, ellipses and quotes after an address are
// left out.
test.each([
  [
    'See https://a.example/Mars_(planet), or www.b.example.',
    ['https://a.example/Mars_(planet)', 'https://www.b.example'],
  ],
  ['It lies there (https://a.example/x).', ['https://a.example/x']],
  ['“See https://a.example/x…” — <https://b.example>', ['https://a.example/x', 'https://b.example']],
])('the addresses in "%s" can be tapped', (text, links) => {
  render(<HyperlinkText text={text} />);
  for (const link of screen.getAllByRole('link')) fireEvent.press(link);
  expect(jest.mocked(openUrl).mock.calls.flat()).toEqual(links);
});

test('a foreign number is dialled with its plus sign', () => {
  render(<PhoneRow label="Office" number="+44 20 7946 0000" />);
  fireEvent.press(screen.getByLabelText('Call Office'));
  expect(startPhoneCall).toHaveBeenCalledWith({ number: '+44 20 7946 0000' });
});
