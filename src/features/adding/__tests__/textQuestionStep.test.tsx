/*
 * Checks which answer a step hands over and when it searches, using one rendered step with a
 * mocked search. Fake timers stand in for the pause in typing, so each test types, waits with
 * searched, and then looks at the calls or the screen.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from '@/ui';
import { TextQuestionStep } from '../TextQuestionStep';

const search = jest.fn(async () => ['WM3200', 'WM3200W']);
const onNext = jest.fn();
const type = (text: string) => fireEvent.changeText(screen.getByLabelText('model'), text);
/**
 * Long enough for the pause to end and for the mocked search to answer.
 */
const searched = () => act(() => jest.advanceTimersByTimeAsync(1000));

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  render(
    <TextQuestionStep
      question="WHAT MODEL IS IT?"
      missingMessage="Please enter the model name."
      labels={{ input: 'model', next: 'next' }}
      nextText="FINISH"
      search={search}
      alternative={<Text>NONE</Text>}
      onNext={onNext}
    />,
  );
});

// In the third case the text typed after the choice counts, as a choice only fills the field.
test.each([
  { typed: 'wm3200', sent: 'WM3200', because: 'the catalogue spells it so' },
  { typed: 'wm', chosen: 'WM3200W', sent: 'WM3200W', because: 'it was chosen' },
  { typed: 'wm', chosen: 'WM3200W', typedOn: 'WM3200W-2', sent: 'WM3200W-2', because: 'it was typed later' },
  { typed: ' WM32 ', sent: 'WM32', because: 'no match is the same' },
])('the next step gets $sent: $because', async ({ typed, chosen, typedOn, sent }) => {
  type(typed);
  await searched();
  if (chosen) fireEvent.press(screen.getByText(chosen));
  if (typedOn) type(typedOn);
  fireEvent.press(screen.getByLabelText('next'));
  expect(onNext.mock.calls).toEqual([[sent]]);
});

test('the alternative is hidden only while there are matches', async () => {
  const find = async (found: string[]) => {
    // Replaces the answer of the next search only. The text is built from the result, giving 'wm'
    // or 'wmWM3200', so it differs from one call to the next.
    search.mockResolvedValueOnce(found);
    type(`wm${found}`);
    await searched();
    return screen.queryByText('NONE') !== null;
  };
  // The searches run one after another, from left to right, so the last one shows that the
  // alternative comes back.
  expect([await find([]), await find(['WM3200']), await find([])]).toEqual([true, false, true]);
});

test('the search starts after a pause in typing, and not after leaving the step', async () => {
  type('w');
  // The pause after 'w' is cut short at 900 ms, and typing starts it anew. Only 'wm' may be
  // searched.
  await act(() => jest.advanceTimersByTimeAsync(900));
  type('wm');
  await searched();
  expect(search.mock.calls).toEqual([['wm']]);

  // The button is pressed before the pause ends, so this text must never reach the search and the
  // count stays at one.
  type('wm4');
  fireEvent.press(screen.getByLabelText('next'));
  await searched();
  expect(search).toHaveBeenCalledTimes(1);
});
