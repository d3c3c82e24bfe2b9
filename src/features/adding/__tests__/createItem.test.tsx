/*
 * Drives NewItemCreationScreen with the real store parts for places and saves, while requests,
 * navigation and the network state are mocked. A test opens the screen with the answers of a flow,
 * moves fake time forward with pass, presses buttons by their labels, and then reads from sent
 * what reached the backend. The main rule under test is that an item is created exactly once,
 * whatever fails, is retried or is edited on the way. Other tests check which home and group the
 * item ends up in.
 */
import { NavigationRouteContext } from '@react-navigation/native';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { RequestFailure, runMutation, runQuery, upload } from '@/backend';
import { isNetworkOnline } from '@/device/network';
import { setLogLevel } from '@/lib/log';
import { navigateToRoute, replaceSteps } from '@/routes';
import { initialState } from '@/state/initial';
import { placesPart } from '@/state/places';
import { savesPart } from '@/state/saves';
import { sharedEvents, sharedSubs } from '@/state/shared';
import { getState, type State, store } from '@/store';
import { NewItemCreationScreen } from '../NewItemCreationScreen';

jest.mock('@/backend', () => ({
  ...jest.requireActual('@/backend'),
  runMutation: jest.fn(),
  runQuery: jest.fn(),
  upload: jest.fn(),
}));
jest.mock('@/routes', () => ({
  ...jest.requireActual('@/routes'),
  navigateToRoute: jest.fn(),
  replaceSteps: jest.fn(),
}));
jest.mock('@/device/pictures', () => ({ resizeImageForUpload: async (uri: string) => uri }));
jest.mock('@/device/network', () => ({ isNetworkOnline: jest.fn(() => true) }));

const photo = { nameplateImage: { uri: 'file:label.jpg' } };
/**
 * The reply to the creation, still in processing. The later query returns found, the same item
 * with its status cleared and its brand and model filled in.
 */
const created = { id: 'Asset-1', uuid: 'uuid-1', alertStatus: 'processing' };
const found = { ...created, alertStatus: null, manufacturerName: 'Wrenmoor', modelNumber: 'WM3200' };
/**
 * Two homes, so that a test can tell the shown one ('home') from the one to which a group belongs
 * ('loft' is in 'cabin').
 */
const groupsOf: Record<string, string[]> = { home: ['kitchen', 'garage'], cabin: ['porch', 'loft'] };
/**
 * Built from the map above: properties lists each home with the ids of its groups, and
 * groupsByUuid has one entry for each of the four groups.
 */
const outline = {
  properties: Object.entries(groupsOf).map(([id, assetGroups]) => ({ id, assetGroups })),
  groupsByUuid: Object.fromEntries(
    Object.values(groupsOf).flatMap(groups => groups.map(uuid => [uuid, { uuid, assets: [] }])),
  ),
};
/**
 * Receives the state of the item before the change, as 'asset-saved' passes it on.
 */
const itemSaved = jest.fn();
/**
 * Returns the variables of the calls for one document, in the order in which they were sent.
 */
const sent = (document: string) =>
  (runMutation as jest.Mock).mock.calls
    .filter(([name]) => name === document)
    .map(([, variables]) => variables);

/**
 * Supplies the route through its context, so no navigator is needed. Unless a test says otherwise,
 * the item starts in 'garage', a group of the shown home.
 */
const open = (data: object, parentId = 'garage') =>
  render(
    <NavigationRouteContext value={{ key: 'a', name: 'add-success', params: { parentId, data } }}>
      <NewItemCreationScreen />
    </NavigationRouteContext>,
  );
/**
 * Even without any time, this lets pending promises finish and React render their results.
 */
const pass = (ms = 0) => act(() => jest.advanceTimersByTimeAsync(ms));
/**
 * Waits after the press, so that the requests it starts have run before the next line.
 */
const press = async (label: string) => {
  fireEvent.press(screen.getByLabelText(label));
  await pass();
};

beforeEach(() => {
  jest.useFakeTimers();
  // Clears the recorded calls but not the implementations, so the default answers are set again
  // below for each test.
  jest.clearAllMocks();
  setLogLevel('fatal');
  store.register(savesPart);
  store.register(placesPart);
  store.register({
    events: {
      ...sharedEvents,
      'set-latest-created-asset': () => {},
      'asset-groups-updated': () => {},
      'asset-saved': (_, before) => itemSaved(before),
      'items-changed': () => {},
      'increment-app-opened-count': () => {},
      'get-asset-group': () => {},
      'get-asset-groups': () => {},
      'outline-needed': () => {},
      'get-promos': () => {},
    },
    subs: { ...sharedSubs, 'shown-property': state => state.store.selectedProperty },
  });
  // The outline makes the groups of both homes known to the store from the start.
  store.reset({ ...initialState(), store: { selectedProperty: { id: 'home' } }, outline } as never);
  (upload as jest.Mock).mockResolvedValue('https:label.jpg');
  (runMutation as jest.Mock).mockResolvedValue({ asset_create: { asset: created } });
  // Any query other than 'query/asset' gets the groups of the home with that id. For a home
  // missing from the map, assetGroups is undefined.
  (runQuery as jest.Mock).mockImplementation(async (document, { id }) =>
    document === 'query/asset'
      ? { asset: found }
      : { property: { assetGroups: groupsOf[id]?.map(uuid => ({ uuid, name: uuid })) } },
  );
});

test('a photographed item is created once and reloaded, and later buttons only update it', async () => {
  open(photo);
  // Checked before any promise has finished, while the photo's item is still being created.
  screen.getByText('One moment...');
  await pass();
  expect(sent('mutation/asset-create')).toEqual([
    expect.objectContaining({ assetGroupId: 'garage', nameplateLink: 'https:label.jpg' }),
  ]);
  // The item is queried again 6000 ms after its creation: nothing has changed at 5900, and the
  // result is there after 100 more.
  await pass(5900);
  expect(screen.queryByText('Great. We found it!')).toBeNull();
  await pass(100);
  screen.getByText('Great. We found it!');
  screen.getByText('WM3200');

  await press('new-add-success-product-name');
  fireEvent.changeText(screen.getByLabelText('PRODUCT NAME'), 'Washer');
  // The button that closes the editor and the one that leaves the screen share this label. Only
  // one of them is rendered at a time, so the first press here closes the editor.
  await press('new-add-success-done-button');
  // Only the next mutation fails, which is the save of the name. ADD MORE must then send the same
  // change again.
  (runMutation as jest.Mock).mockRejectedValueOnce(new RequestFailure('unanswered', 'No connection'));
  await press('new-add-success-view-item');
  expect(getState().session.modal).toMatch('not saved');
  await press('new-add-success-add-more');

  const change = { id: 'uuid-1', nickname: 'Washer' };
  expect(sent('mutation/asset-update')).toEqual([change, change]);
  // The failed save reports nothing. The successful one passes on the item as it was before the
  // new name, with its group as parent.
  expect(itemSaved.mock.calls).toEqual([[{ ...found, parent: { id: 'garage' } }]]);
  // Neither the failed save nor the second exit creates the item or uploads its photo again.
  expect(sent('mutation/asset-create')).toHaveLength(1);
  expect(upload).toHaveBeenCalledTimes(1);
});

test('the screen stays open if the name is changed again during its save', async () => {
  open({ tagName: 'Ladder' });
  await pass();
  const type = async (name: string) => {
    await press('new-add-success-product-name');
    fireEvent.changeText(screen.getByLabelText('PRODUCT NAME'), name);
    await press('new-add-success-done-button');
  };
  // The blank at the end is there on purpose: the update must carry 'Long' without it.
  await type('Long ');
  // Holds back the reply to the first save, so that the name can be edited while the save is under
  // way.
  let answer = () => {};
  (runMutation as jest.Mock).mockReturnValueOnce(new Promise<void>(resolve => (answer = resolve)));
  await press('new-add-success-add-more');
  await type('Long one');
  answer();
  await pass();
  // The reply confirms 'Long', but the name is now 'Long one'. Leaving would lose the edit, so a
  // second press has to save it first.
  expect(replaceSteps).not.toHaveBeenCalled();
  await press('new-add-success-add-more');
  expect(replaceSteps).toHaveBeenCalledTimes(1);
  expect(sent('mutation/asset-update').map(({ nickname }) => nickname)).toEqual(['Long', 'Long one']);
});

test('no item is created until its photo is uploaded', async () => {
  // Fails only once, so the upload started by the retry succeeds.
  (upload as jest.Mock).mockRejectedValueOnce(new RequestFailure('failed', 'Not uploaded'));
  open({ ...photo, tagName: 'Washer' });
  await pass();
  screen.getByText('Something went wrong.');
  expect(sent('mutation/asset-create')).toEqual([]);

  await press('error-retry-button');
  expect(sent('mutation/asset-create')).toHaveLength(1);
});

test('an item left during its identification does not affect the next item', async () => {
  // The screen goes away before the query that would follow 6000 ms after creation, and 7000 ms
  // pass before the next item.
  open(photo).unmount();
  await pass(7000);

  open({ tagName: 'Ladder' });
  await pass();
  // One creation for each item; the second is neither skipped nor turned into an update of the
  // first.
  expect(sent('mutation/asset-create')).toHaveLength(2);
  expect(sent('mutation/asset-update')).toEqual([]);
});

test.each([
  ['on the page about the lost connection', 'retry'],
  ['after closing that page', 'close'],
] as const)('without a connection nothing is sent until the user retries: %s', async (_, choice) => {
  // Only the first check finds no connection, so the retry goes through.
  (isNetworkOnline as jest.Mock).mockReturnValueOnce(false);
  open({ tagName: 'Ladder' }, 'loft');
  await pass();
  expect(runMutation).not.toHaveBeenCalled();

  // The page about the lost connection is represented by its callbacks in the session. Closing it
  // must leave the screen in a state from which RETRY still works.
  const prompt = getState().session.toggled.showAssetCreateOfflinePrompt;
  if (prompt) act(prompt[choice]);
  await pass();
  if (choice === 'close') {
    // The user must be offered the groups of the home to which "loft" belongs, not those of the shown home.
    await press('new-add-success-added-to');
    expect(navigateToRoute).toHaveBeenCalledWith('add-to', { chosen: 'loft' });
    await press('error-retry-button');
  }
  // Exactly one creation in both cases, with the answer typed before the connection was missed.
  expect(sent('mutation/asset-create')).toEqual([expect.objectContaining({ tagName: 'Ladder' })]);
});

test('an item for a group of another home is created there', async () => {
  // 'loft' belongs to 'cabin' while 'home' is shown, so the group of the flow must win over the
  // shown home.
  open({ tagName: 'Ladder' }, 'loft');
  await pass();
  expect(sent('mutation/asset-create')).toEqual([expect.objectContaining({ assetGroupId: 'loft' })]);
});

test('in a home without groups no item is created', async () => {
  // This home has no groups in the map above, and the state gets no outline, so no group can be
  // found for the item.
  store.reset({ ...initialState(), store: { selectedProperty: { id: 'empty' } } } as State);
  open({ tagName: 'Ladder' });
  await pass();
  screen.getByText(/needs a group/);
  expect(runMutation).not.toHaveBeenCalled();
});
