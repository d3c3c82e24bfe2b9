/*
 * Drives the form fields as a user would and checks what they show and what they report to their
 * callbacks. Fake timers run in every test, so pauses, delayed help and searches happen only when
 * a test moves the clock. The autocomplete tests share the `search` and `selected` mocks, which
 * are cleared before each of them.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { AutocompleteField } from '../AutocompleteField';
import { DatePickerModal } from '../DatePickerModal';
import { DropdownField } from '../DropdownField/DropdownField';
import { ModalBox } from '../overlay/ModalBox';
import { TextField } from '../TextField/TextField';

jest.mock('@/device/crash');
beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

/**
 * Looks the field up anew on each call, so that its props are those of the latest render. It
 * throws if several fields have the label.
 */
const field = (label = 'field') => screen.getByLabelText(label);
/**
 * Each text is the whole content of the field after a key press, not the added letter.
 */
const type = (...texts: string[]) => {
  for (const text of texts) fireEvent.changeText(field(), text);
};

describe('text field', () => {
  test('keeps the typed text when older values arrive late, and shows a value set by the program', () => {
    const { rerender } = render(<TextField accessibilityLabel="field" value="" />);
    type('h', 'ho', 'hom');
    // "h" is the oldest of three reported texts that have not come back yet, so it is taken for a
    // late copy and "hom" stays.
    rerender(<TextField accessibilityLabel="field" value="h" />);
    expect(field().props.value).toBe('hom');
    rerender(<TextField accessibilityLabel="field" value="ho" />);
    rerender(<TextField accessibilityLabel="field" value="hom" />);
    expect(field().props.value).toBe('hom');
    // The same "ho" was ignored before. Now all typed texts have come back, so it can only be a
    // change by the program and replaces the text.
    rerender(<TextField accessibilityLabel="field" value="ho" />);
    expect(field().props.value).toBe('ho');
    rerender(<TextField accessibilityLabel="field" value={null} />);
    expect(field().props.value).toBe('');
  });

  test('reports each change at once and the settled text once, to the latest callbacks', () => {
    const [early, late, settled] = [jest.fn(), jest.fn(), jest.fn()];
    const { rerender } = render(<TextField accessibilityLabel="field" onChangeText={early} />);
    // The callbacks are swapped before anything is typed. A field that held on to its first
    // callbacks would call `early`.
    rerender(<TextField accessibilityLabel="field" onChangeText={late} onSettle={settled} />);
    type('a', 'ab');
    expect(late.mock.calls).toEqual([['a'], ['ab']]);
    expect(early).not.toHaveBeenCalled();
    fireEvent(field(), 'blur');
    // Runs whatever is still waiting after the blur, to show that the text is not reported a
    // second time.
    act(() => jest.runAllTimers());
    expect(settled.mock.calls).toEqual([['ab']]);
  });

  test('formats a typed date by its mask', () => {
    const changed = jest.fn();
    render(<TextField accessibilityLabel="field" mask="99/99/9999" onChangeText={changed} />);
    // "123" becomes "12/3". The "x" does not fit the mask and is dropped, so "12/3" is reported
    // again, although the text is the same.
    type('12', '123', '12/3x');
    expect(changed.mock.calls).toEqual([['12'], ['12/3'], ['12/3']]);
  });
});

test('an extra digit in a full date picks no date, nor does an impossible day', () => {
  const picked = jest.fn();
  render(<DatePickerModal value="3/5/2024" onClose={() => {}} onPickDate={picked} />);
  // In order: a digit too many, a year too short, a day that February lacks, a year that is far
  // too early, and at last a valid date. Only the last may be picked.
  for (const text of ['03/05/52024', '03/05/202', '02/30/2024', '01/15/0027', '03/05/2025']) {
    const date = field('purchase-details-edit-purchase-date-input');
    // A real input reports an edit as `change` first and as `changeText` second, so the test fires
    // both in this order.
    fireEvent(date, 'change', { nativeEvent: { text } });
    fireEvent.changeText(date, text);
  }
  // The field takes month, day and year, but the callback gets year, month and day.
  expect(picked.mock.calls).toEqual([['2025-03-05']]);
});

test('a day that has passed is refused if the date picker has a first day', () => {
  const picked = jest.fn();
  render(<DatePickerModal minDate="2025-03-05" onClose={() => {}} onPickDate={picked} />);
  const date = field('purchase-details-edit-purchase-date-input');
  // One day before the first day. The first day itself is allowed, as the second entry shows.
  fireEvent.changeText(date, '03/04/2025');
  expect(screen.queryByText('This day has passed.')).not.toBeNull();
  expect(picked).not.toHaveBeenCalled();
  fireEvent.changeText(date, '03/05/2025');
  expect(picked).toHaveBeenCalledWith('2025-03-05');
});

test('the calendar ignores taps at first, and days that have passed', () => {
  const picked = jest.fn();
  render(<DatePickerModal value="3/20/2025" minDate="2025-03-15" onClose={() => {}} onPickDate={picked} />);
  fireEvent.press(screen.getByText('SWITCH TO CALENDAR ENTRY'));
  // This tap comes right after the switch and must not count. The same kind of tap works once 300
  // ms have passed.
  fireEvent.press(screen.getByText('21'));
  act(() => jest.advanceTimersByTime(300));
  // The 14th is before the first day, the 15th, so only the 22nd is reported.
  for (const day of ['14', '22']) fireEvent.press(screen.getByText(day));
  expect(picked.mock.calls).toEqual([['2025-03-22']]);
  // Later pickers open with the entry that was last used.
  fireEvent.press(screen.getByText('SWITCH TO KEYBOARD ENTRY'));
});

test('an incomplete date shows how to enter it, until the next change', () => {
  render(<DatePickerModal onClose={() => {}} onPickDate={() => {}} />);
  const date = field('purchase-details-edit-purchase-date-input');
  const help = () => screen.queryByText('Please enter the date like this: 03/07/2026.');
  // The year has only two digits. The help waits for a timer, so that it does not appear while the
  // user is still typing.
  fireEvent.changeText(date, '12/25/26');
  expect(help()).toBeNull();
  act(() => jest.runAllTimers());
  expect(help()).not.toBeNull();
  fireEvent.changeText(date, '12/25/202');
  expect(help()).toBeNull();
});

const Faulty = () => {
  throw new Error('A fault');
};

test('a dialog that fails to render shows an error and can be closed', () => {
  // React logs an error in rendering even if a boundary catches it. This keeps the expected error
  // out of the test output.
  jest.spyOn(console, 'error').mockImplementation(() => {});
  const close = jest.fn();
  render(
    <ModalBox title="Dialog" onClose={close}>
      <Faulty />
    </ModalBox>,
  );
  fireEvent.press(screen.getByText('OK'));
  expect(close).toHaveBeenCalled();
});

test('a dropdown reports the chosen option and closes', () => {
  const changed = jest.fn();
  render(<DropdownField accessibilityLabel="field" data={[2023, 2024]} value={2023} onChange={changed} />);
  expect(screen.queryByText('2024')).toBeNull();
  fireEvent.press(field());
  fireEvent.press(screen.getByText('2024'));
  // The callback gets the number from `data`, not the text shown for it.
  expect(changed).toHaveBeenCalledWith(2024);
  expect(screen.queryByText('2024')).toBeNull();
});

type Field = ReturnType<typeof field>;

/**
 * The match repeats the searched text, so its name tells which search it came from: "br" gives
 * "brwater".
 */
const search = jest.fn(async (text: string) => [{ id: '1', name: `${text}water` }]);
const selected = jest.fn();

/**
 * Stores the text as a real form does: it goes out through `onChangeText` and comes back as
 * `value`.
 */
function Brand() {
  const [brand, setBrand] = useState('');
  return (
    <AutocompleteField
      accessibilityLabel="field"
      value={brand}
      onChangeText={setBrand}
      search={search}
      keyOf={match => match.id}
      nameOf={match => match.name}
      onSelect={selected}
    />
  );
}

describe('autocomplete', () => {
  // The async form also lets promises settle, so the answer of a search is on the screen when the
  // wait ends.
  const wait = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));

  beforeEach(() => {
    // Clears the recorded calls but leaves the implementation of `search` in place.
    jest.clearAllMocks();
    render(<Brand />);
  });

  test('searches after typing has paused for a second, and takes the chosen match', async () => {
    type('b');
    await wait(500);
    type('br');
    // The second letter starts the pause again. 1499 ms after "b" there is still no search, and 1
    // ms later there is one, for "br" alone.
    await wait(999);
    expect(search).not.toHaveBeenCalled();
    await wait(1);
    expect(search.mock.calls).toEqual([['br']]);
    fireEvent.press(screen.getByText('brwater'));
    expect(selected).toHaveBeenCalledWith({ id: '1', name: 'brwater' });
    expect(field().props.value).toBe('brwater');
    expect(screen.queryByText('Close')).toBeNull();
  });

  test('stays closed after a choice or a submit, even if a search is still running', async () => {
    type('br');
    await wait(1000);
    // Starts a new pause while the list for "br" is open. The choice must cancel it, or a search
    // for "bri" would open the list again.
    type('bri');
    fireEvent.press(screen.getByText('brwater'));
    await wait(2000);
    expect(search).toHaveBeenCalledTimes(1);

    type('bro');
    fireEvent(field(), 'submitEditing');
    await wait(2000);
    expect(search).toHaveBeenCalledTimes(1);

    // Holds the function that ends the search, so that the test can submit while "Loading..." is
    // shown and let the answer arrive afterwards.
    let answer = (_: { id: string; name: string }[]) => {};
    search.mockReturnValueOnce(new Promise(resolve => (answer = resolve)));
    type('brow');
    await wait(1000);
    expect(screen.getByText('Loading...')).toBeTruthy();
    fireEvent(field(), 'submitEditing');
    await act(async () => answer([{ id: '2', name: 'Brownhill' }]));
    expect(screen.queryByText('Brownhill')).toBeNull();
  });

  test('searches only in the field that was typed in last', async () => {
    // `screen` now refers to this render, not to the single field from `beforeEach`, so exactly
    // two fields are found.
    render(
      <>
        <Brand />
        <Brand />
      </>,
    );
    const [brand, model] = screen.getAllByLabelText('field') as [Field, Field];
    fireEvent.changeText(brand, 'br');
    // 100 ms short of the first field's search. Typing in the other field has to cancel it, or
    // "br" would be searched as well.
    await wait(900);
    fireEvent.changeText(model, 'bw');
    await wait(1000);
    expect(search.mock.calls).toEqual([['bw']]);
  });

  test('closes when another field is used, but not for a tap on its own list', async () => {
    render(
      <>
        <Brand />
        <TextField accessibilityLabel="serial" />
        <DropdownField accessibilityLabel="year" data={[2024]} />
      </>,
    );
    // Two ways to go on to another field: a text field gets the focus, while a dropdown is only
    // pressed.
    const leave = [() => fireEvent(field('serial'), 'focus'), () => fireEvent.press(field('year'))];
    for (const goOn of leave) {
      fireEvent(field(), 'focus');
      type('br');
      await wait(1000);
      // A tap on the list takes the focus from the field too. So the blur alone must leave the
      // list open, or the tap would find nothing to press.
      fireEvent(field(), 'blur');
      expect(screen.getByText('brwater')).toBeTruthy();
      goOn();
      expect(screen.queryByText('brwater')).toBeNull();
    }

    // The same rule for a search that is still running: its answer comes after the user has gone
    // on, and must not open the list.
    let answer = (_: { id: string; name: string }[]) => {};
    search.mockReturnValueOnce(new Promise(resolve => (answer = resolve)));
    type('brow');
    await wait(1000);
    fireEvent(field('serial'), 'focus');
    await act(async () => answer([{ id: '2', name: 'Brownhill' }]));
    expect(screen.queryByText('Brownhill')).toBeNull();
  });
});
