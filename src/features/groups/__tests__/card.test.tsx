/*
 * Checks when a group's status label shows the task badge, given the group's own count of tasks
 * due soon and the home's summary of due and overdue ones.
 */
import { render, screen } from '@testing-library/react-native';
import { slotName } from '@/state';
import { initialState } from '@/state/initial';
import { sharedSubs } from '@/state/shared';
import { store } from '@/store';
import { AssetGroupCardStatusLabel } from '../cards/AssetGroupCard';

// After the name come the soon_due count, the home's task summary and the expected result. The
// last case also has an asset without a parent, which must neither match nor throw.
test.each([
  ['soon', 1, {}, true],
  ['today', 0, { due: { assets: [{ parent: { id: 'kitchen' } }] } }, true],
  ['since yesterday', 0, { past_due: { assets: [{ parent: { id: 'kitchen' } }] } }, true],
  ['in another group', 0, { due: { assets: [{ parent: { id: 'garage' } }, { parent: null }] } }, false],
])("a room's card shows a task that is due %s", (_, soon, task, isShown) => {
  const state = initialState();
  const data = { property: { assetStatusSummary: { task } } };
  state.data.queries[slotName('property-asset-status-summary')] = { loading: false, data };
  store.register({ subs: sharedSubs });
  store.reset(state);
  const group = { id: 'kitchen', assets: [], assetStatusSummary: { task: { soon_due: { count: soon } } } };
  render(<AssetGroupCardStatusLabel group={group as never} />);
  expect(screen.UNSAFE_queryAllByProps({ name: 'task-badge' })).toHaveLength(isShown ? 1 : 0);
});
