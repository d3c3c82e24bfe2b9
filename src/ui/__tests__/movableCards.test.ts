/*
 * Checks the two halves of moving cards: which cell lies at a point, and in which order the cards
 * appear during and after a drag. The order tests use one letter per card and hold back each save
 * until `answer` is called.
 */
import { act, renderHook } from '@testing-library/react-native';
import { cellAt } from '../MovableCards/cells';
import { useCardOrder } from '../MovableCards/useCardOrder';

// The index is row times columns plus column. The point 101, 151 lies in row 1 and column 1, which
// gives 1 * 3 + 1 = 4. The point 250, 200 would give 5, but five cards end at index 4. A point on
// an edge belongs to the cell before it.
test.each([
  ['the corner of the grid', 0, 0, 0],
  ['the edges between four cells', 100, 150, 0],
  ['the second row', 101, 151, 4],
  ['behind the last card', 250, 200, undefined],
  ['right of the grid', 301, 10, undefined],
  ['above it', 10, -1, undefined],
])('the cell at %s', (_, x, y, index) => {
  expect(cellAt({ count: 5, columns: 3, width: 100, height: 150 }, { x, y })).toBe(index);
});

function openGrid() {
  // The saves that have not finished, oldest first. `answer` completes one of them.
  const answers: (() => void)[] = [];
  const onMove = () => new Promise<void>(resolve => answers.push(resolve));
  const cardsOf = (ids: string) => [...ids].map(id => ({ id }));
  const { result, rerender } = renderHook((ids: string) => useCardOrder(cardsOf(ids), onMove), {
    initialProps: 'abc',
  });
  return {
    shown: () => result.current.order.join(''),
    setList: rerender,
    // Leaves the card lifted, unlike `drop`, so the drag goes on until `cancel`.
    drag: (id: string, index: number) => {
      act(() => result.current.lift({ id }));
      act(() => result.current.shift(index));
    },
    drop: (id: string, position: number) => {
      act(() => result.current.lift({ id }));
      act(() => result.current.drop({ id }, position));
    },
    cancel: () => act(() => result.current.cancel()),
    answer: () => act(async () => answers.shift()?.()),
  };
}

test('the cards follow their list except during a drag, and a cancelled drag is undone', () => {
  const grid = openGrid();
  grid.drag('a', 2);
  grid.setList('abcd');
  expect(grid.shown()).toBe('bca');
  grid.cancel();
  expect(grid.shown()).toBe('abcd');
});

// The drop turns "acdb" into "acbd", so "b" follows "c". In "dcab" it moves behind "c" again.
// Without "c" it goes behind "a", and without both it goes to the front.
test.each([
  ['even if others have moved', 'dcab', 'dcba'],
  ['or behind the card before it if the neighbour was deleted', 'adb', 'abd'],
  ['or in front if all cards before it were deleted', 'db', 'bd'],
])('a dropped card stays behind its new neighbour, %s', (_, list, shown) => {
  const grid = openGrid();
  grid.setList('acdb');
  grid.drop('b', 2);
  expect(grid.shown()).toBe('acbd');
  grid.setList(list);
  expect(grid.shown()).toBe(shown);
});

test('after two quick drops, only the unsaved one is undone', async () => {
  const grid = openGrid();
  grid.drop('a', 2);
  grid.drop('c', 0);
  expect(grid.shown()).toBe('cba');
  await grid.answer();
  // The list is still "abc". With the first save done, only the move of "c" to the front is
  // applied to it.
  expect(grid.shown()).toBe('cab');
  grid.setList('cab');
  await grid.answer();
  expect(grid.shown()).toBe('cab');
});
