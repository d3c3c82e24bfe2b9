/*
 * Runs the edits hook outside a screen to see which typed fields remain to be sent and when a
 * saved form may close. Fields go in through `edit` and come out through `changesToSend`, which
 * also marks the moment of a save. After that, `settle` is called on the hook result captured at
 * the save, while later typing goes through the current result.
 */
import { act, renderHook } from '@testing-library/react-native';
import { noEdits, useEdits, withoutSaved } from '../useEdits';

interface Shelf {
  name: string;
  note?: string;
}

test.each<[string, typed: Partial<Shelf>[], isTried: boolean, toSend: Partial<Shelf>]>([
  ['typed', [{ name: 'Books' }], false, { name: 'Books' }],
  ['typed and put back', [{ name: 'Books' }, { name: 'Tools' }], false, {}],
  ['typed where nothing was, and emptied', [{ note: 'Top' }, { note: '' }], false, {}],
  ['put back after a save that may have gone through', [{ name: 'Tools' }], true, { name: 'Tools' }],
])('what was %s', (_, typed, isTried, toSend) => {
  const { result, rerender } = renderHook((record: Shelf) => useEdits(record), {
    initialProps: { name: 'Tools' },
  });
  // The first `changesToSend` counts as a save without a known outcome. That is why putting
  // 'Tools' back is sent here, although it equals the initial name.
  if (isTried) {
    act(() => result.current.edit({ name: 'Books' }));
    act(() => void result.current.changesToSend());
  }
  for (const fields of typed) act(() => result.current.edit(fields));
  // What somebody else corrects meanwhile is no change of this form.
  rerender({ name: 'Their tools' });
  let changes = {};
  act(() => {
    changes = result.current.changesToSend();
  });
  expect(changes).toEqual(toSend);
});

test('what was changed once more during its save is left to send', () => {
  const entered = { name: 'Books', note: 'Top' };
  // The name was saved as entered, so it drops out. The note was saved as 'To' but now reads
  // 'Top', so it stays.
  expect(withoutSaved({ entered }, { name: 'Books', note: 'To' })).toEqual({ entered: { note: 'Top' } });
  expect(withoutSaved({ entered }, entered)).toEqual(noEdits);
});

test.each<[string, typedOn: Partial<Shelf>, afterMs: number, mayClose: boolean]>([
  ['may close', {}, 1000, true],
  ['stays for what was typed on', { note: 'Top shelf' }, 1000, false],
  ['may close though the phone has corrected a word', { note: 'Top.' }, 50, true],
])('a form that was saved %s', (_, typedOn, afterMs, mayClose) => {
  jest.useFakeTimers();
  const { result } = renderHook(() => useEdits<Shelf>({ name: 'Tools' }));
  act(() => result.current.edit({ name: 'Books', note: 'Top' }));
  const atSave = result.current;
  act(() => void atSave.changesToSend());
  jest.advanceTimersByTime(afterMs);
  act(() => result.current.edit(typedOn));
  act(() => expect(atSave.settle()).toBe(mayClose));
  // If the form stays open, the name 'Books' must not be sent again, just the note typed after the
  // save.
  act(() => void (mayClose || expect(result.current.changesToSend()).toEqual(typedOn)));
});
