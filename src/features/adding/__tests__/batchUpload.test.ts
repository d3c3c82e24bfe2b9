/*
 * Runs the batch upload of photos through the real store and the adding part, with the backend and
 * the routes mocked. Each test queues photos with 'add-batch-loader-image', sends them with
 * 'send-batch-loader-upload', and compares the mutations and messages collected in seen. The store
 * and the mocks are shared, and only some tests reset them, so the order of the tests matters.
 * They cover partial failure and a second attempt, leaving the screen, a refusal, and signing out
 * during a request.
 */
import { endClientSession, RequestFailure, runMutation, signedOut, upload } from '@/backend';
import type { PickedFile } from '@/device/pictures';
import type { NamedProperty } from '@/features/properties/selection';
import type { Id } from '@/lib/ids';
import { setLogLevel } from '@/lib/log';
import { replaceSteps } from '@/routes';
import { initialState } from '@/state/initial';
import { dispatch, getState, type State, store } from '@/store';
import { addingPart } from '..';

/**
 * The key of the open screen as the upload sees it. A test changes it to act as if the user had
 * gone elsewhere. Jest lets a mock factory refer to outer variables only if their names start with
 * "mock".
 */
let mockScreen = 'batch-uploader-1';
jest.mock('@/routes', () => ({
  replaceSteps: jest.fn(),
  getOpenScreens: () => ({ routes: [{ key: mockScreen }] }),
}));
/**
 * The groups that the backend would report. The mocked query reads the variable at each call, so a
 * test can add or delete groups between attempts.
 */
let mockGroups: { uuid: string; name: string }[];
jest.mock('@/backend', () => ({
  ...jest.requireActual('@/backend'),
  runQuery: async () => ({ property: { assetGroups: mockGroups } }),
  runMutation: jest.fn(),
  upload: jest.fn(),
}));

/**
 * One log for mutations and events, so that their order relative to each other can be checked.
 */
const seen: unknown[][] = [];
/**
 * Makes an event handler that leaves out the state and logs its id with the remaining arguments.
 */
const note =
  (id: string) =>
  (_: unknown, ...args: unknown[]) =>
    void seen.push([id, ...args]);
/**
 * The first test's upload turns 'file:b' into 'https:b', so a link in a mutation shows which photo
 * it came from.
 */
const images = ['a', 'b', 'c'].map(name => ({ uri: `file:${name}`, name }) as PickedFile);

const home = { id: 'home' as Id, nickname: 'Cabin' } as NamedProperty;

/** Submits the photos. Returns the mutations and the events that follow, until the upload has ended. */
async function submit() {
  // Emptied in place, because the handlers and mocks keep writing to this same array.
  seen.length = 0;
  dispatch(['send-batch-loader-upload', home]);
  await store.settled();
  // The flag must be set while requests are still pending. The timer below then gives their
  // promises a turn to finish, and the home's key must be gone afterwards, not merely false.
  expect(getState().session.toggled.batchUploadInProgress).toEqual({ home: true });
  await new Promise(resolve => setTimeout(resolve));
  await store.settled();
  expect(getState().session.toggled.batchUploadInProgress).toEqual({});
  // A copy, as the next call empties the log.
  return [...seen];
}

beforeAll(() => {
  setLogLevel('fatal');
  store.register(addingPart);
  store.register({
    events: {
      'get-asset-groups': note('reload'),
      'items-changed': () => {},
      'fetch-change-parent-screen-data': () => {},
      modal: note('told'),
      'toggle-error-modal': note('refusal'),
    },
  });
});

test.each([
  ['the same group', false],
  ['a new group if the first one was deleted', true],
])('failed photos stay in the list, and the next attempt adds them to %s', async (_, isDeleted) => {
  mockGroups = [];
  store.reset({ ...initialState(), store: { selectedProperty: { id: 'home' } } } as State);
  for (const image of images) dispatch(['add-batch-loader-image', home.id, image]);

  (upload as jest.Mock).mockImplementation(async (uri: string) => uri.replace('file:', 'https:'));
  // Refuses only photo b at first. Both this and group are variables that the mock reads at each
  // call, so the second attempt can change the outcome without a new mock.
  let isRefused = ({ nameplateLink }: { nameplateLink?: string }) => nameplateLink === 'https:b';
  let group = 'first';
  (runMutation as jest.Mock).mockImplementation(async (document, variables) => {
    if (isRefused(variables)) throw new Error('refused');
    seen.push([document, variables]);
    // Only the mutation that creates a group has a name. Recording it lets the next attempt find
    // the group again.
    if (variables.name) mockGroups.push({ uuid: group, name: variables.name });
    return { assetGroup_create: { assetGroup: { id: group } } };
  });
  const made = ['mutation/asset-group-create', { propertyId: 'home', name: 'Everything Else' }];
  // A function, so that it reads group when it is called: 'first' in the first attempt, and
  // 'second' after the deletion.
  const added = (nameplateLink: string) => ['mutation/asset-create', { assetGroupId: group, nameplateLink }];

  // The refusal of b does not stop c, and the group is created just once for both photos.
  expect(await submit()).toEqual([
    made,
    added('https:a'),
    added('https:c'),
    ['reload'],
    ['told', expect.stringMatching(/1 image/)],
  ]);
  // Only the refused photo is kept for the next attempt.
  expect(getState().forms.batchUploads?.[home.id]?.images).toEqual([images[1]]);

  isRefused = () => false;
  // Emptying the backend's list acts as the deletion of the first group; the next one to be
  // created gets the id 'second'.
  if (isDeleted) [mockGroups, group] = [[], 'second'];
  // The group is created again only if it was deleted. In both cases a and c are not sent a second
  // time.
  expect(await submit()).toEqual([...(isDeleted ? [made] : []), added('https:b'), ['reload']]);
  expect(replaceSteps).toHaveBeenCalledWith(['batch-uploader'], 'asset-group', {
    data: { id: group, name: 'Everything Else' },
  });
  // After full success the entry of the home is removed, not left with an empty list.
  expect(getState().forms.batchUploads).toEqual({});
});

test('after the user has left, a message reports the items, which are in the home they were picked for', async () => {
  mockGroups = [];
  // The shown home differs from the one the photos were picked for, so a mix-up of the two would
  // show in the propertyId below.
  store.reset({ ...initialState(), store: { selectedProperty: { id: 'other' } } } as State);
  (upload as jest.Mock).mockImplementation(async () => {
    // The user leaves during the upload, so another screen is open by the time the upload has
    // ended.
    mockScreen = 'files-edit-2';
    return 'https:a';
  });
  (runMutation as jest.Mock).mockResolvedValue({ assetGroup_create: { assetGroup: { id: 'first' } } });
  dispatch(['add-batch-loader-image', home.id, images[0] as PickedFile]);
  // Forgets the navigation of the previous test, which would make the check below fail.
  (replaceSteps as jest.Mock).mockClear();
  expect(await submit()).toContainEqual(['told', 'We have added 1 item to Everything Else in Cabin.']);
  expect(replaceSteps).not.toHaveBeenCalled();
  expect(runMutation).toHaveBeenCalledWith(
    'mutation/asset-group-create',
    expect.objectContaining({ propertyId: 'home' }),
  );
});

test('a refusal is reported once, without advising a retry', async () => {
  (upload as jest.Mock).mockResolvedValue('https:a');
  const problems = [{ message: 'You may only look.' }];
  // The backend answers with a problem of its own, whose text must end up in the message.
  (runMutation as jest.Mock).mockRejectedValue(new RequestFailure('refused', '', { problems }));
  dispatch(['add-batch-loader-image', home.id, images[1] as PickedFile]);
  // Reloads are left out, as only what the user is told matters here. The message must be the last
  // event, after 'refusal' with null.
  const told = (await submit()).filter(([what]) => what !== 'reload');
  expect(told.slice(-2)).toEqual([
    ['refusal', null],
    ['told', 'We could not add 1 image. You may only look.'],
  ]);
});

test.each([
  ['a photo is uploaded', upload],
  ['the group is created, after the upload has failed', runMutation],
])('no message appears if the user signs out while %s', async (_, lateRequest) => {
  seen.length = 0;
  mockGroups = [];
  // Replaced as soon as the promise below is built, because its executor runs at once. Calling end
  // then rejects the pending request.
  let end = () => {};
  (upload as jest.Mock).mockRejectedValue(new RequestFailure('refused', 'Too large.'));
  // Overrides the mock for one of the two requests. In the first case this replaces the rejected
  // upload above; in the second the upload still fails, and the creation of the group is left
  // hanging.
  (lateRequest as jest.Mock).mockReturnValue(new Promise((_, reject) => (end = () => reject(signedOut()))));
  dispatch(['add-batch-loader-image', home.id, images[0] as PickedFile]);
  dispatch(['send-batch-loader-upload', home]);
  await new Promise(resolve => setTimeout(resolve));
  // The session ends before the request fails, so the failure arrives when there is no longer a
  // user to tell.
  endClientSession();
  end();
  await new Promise(resolve => setTimeout(resolve));
  expect(seen.map(([what]) => what)).not.toContain('told');
});
