/** Uploads several photos of product labels at once. Each photo becomes an item in a new group. */

import { ifStillSignedIn, RequestFailure, runMutation, runQuery } from '@/backend';
import type { PickedFile } from '@/device/pictures';
import { createFromUploads, fetchFilesAt } from '@/features/files/createFromUploads';
import { uploadFullSizePhoto } from '@/features/files/uploadFile';
import { createGroup } from '@/features/groups/createGroup';
import { explainIfTargetDeleted } from '@/features/properties/explainIfDeleted';
import { placeOfHome, propertyDisplayName } from '@/features/properties/names';
import type { NamedProperty } from '@/features/properties/selection';
import type { Id, Uuid } from '@/lib/ids';
import { logger } from '@/lib/log';
import { counted } from '@/lib/text';
import { getOpenScreens, replaceSteps } from '@/routes';
import { EVERYTHING_ELSE } from '@/state/places';
import { trackSave } from '@/state/saves';
import { invalidateSearch } from '@/state/searchResults';
import { showServerError } from '@/state/shared';
import type { Visit } from '@/state/visit';
import { type AnyEvent, dispatch, type Effects, type StorePart } from '@/store';

const log = logger('abodely-mobile.redesign.events');

/**
 * If the answer to `createGroup` gets lost, the group may exist all the same. When `createGroup` is called
 * again with the same `visit`, it looks for that group first. So all uploads pass this `visit`.
 */
const sharedVisit: Visit = { current: true };

/** The photos picked for one home: the home that was shown when the upload screen opened. */
interface Batch {
  images: PickedFile[];
  /**
   * The group that an earlier upload created, if some photos of that upload failed. The next upload adds the
   * failed photos to the same group.
   */
  group?: Uuid;
}

declare module '@/state' {
  interface Flags {
    /** Keyed by the id of the home. */
    batchUploadInProgress: Partial<Record<Id, boolean>>;
  }
  interface Forms {
    /** Keyed by the id of the home. */
    batchUploads: Partial<Record<Id, Batch>>;
  }
}
declare module '@/store' {
  interface Events {
    'add-batch-loader-image': [home: Id, PickedFile];
    /**
     * Dispatched when the upload screen closes. Forgets the picked photos, unless they are being uploaded: if
     * some of them fail, the user can send them again.
     */
    'clear-batch-loader-images': [home: Id];
    'send-batch-loader-upload': [home: NamedProperty];
    'batch-loader-upload-ended': [
      {
        home: NamedProperty;
        group?: Uuid;
        /** The photos for which no item could be created. */
        failed: PickedFile[];
        /** The reason for the failure, if known. Shown instead of the advice to submit again. */
        reason?: string;
        /** Whether the user has left the screen that sent the photos. */
        isLeft: boolean;
      },
    ];
  }
  interface Effects {
    'upload-batch': Batch & { home: NamedProperty };
    /** Closes the upload screen and opens the group that contains the new items. */
    'show-batch': Uuid;
  }
  interface Subs {
    'batch-uploader-payloads': (home: Id | undefined) => PickedFile[] | undefined;
  }
}

export const batchUploadEvents = {
  'add-batch-loader-image': ({ db }, home, image) => {
    db.forms.batchUploads ??= {};
    db.forms.batchUploads[home] ??= { images: [] };
    db.forms.batchUploads[home].images.push(image);
  },
  'clear-batch-loader-images': ({ db, state }, home) => {
    if (!state.session.toggled.batchUploadInProgress?.[home]) delete db.forms.batchUploads?.[home];
  },
  'send-batch-loader-upload': ({ db, state }, home) => {
    const batch = state.forms.batchUploads?.[home.id];
    if (!batch?.images.length) return;
    db.session.toggled.batchUploadInProgress = {
      ...state.session.toggled.batchUploadInProgress,
      [home.id]: true,
    };
    return { 'upload-batch': { ...batch, home } };
  },
  'batch-loader-upload-ended': ({ db, state }, { home, group, failed, reason, isLeft }) => {
    const { images = [] } = state.forms.batchUploads?.[home.id] ?? {};
    delete db.session.toggled.batchUploadInProgress?.[home.id];
    invalidateSearch(db);
    const isSelected = home.id === state.store.selectedProperty?.id;
    const reloads: AnyEvent[] = isSelected
      ? [['get-asset-groups'], ['items-changed']]
      : [['fetch-change-parent-screen-data']];
    if (failed.length > 0 || !group) {
      db.forms.batchUploads = { ...state.forms.batchUploads, [home.id]: { images: failed, group } };
      const message = `We could not add ${counted(failed.length, 'image')}.`;
      const next = reason ?? 'Please submit again to retry.';
      return { 'dispatch-n': [...reloads, ['modal', `${message} ${next}`]] };
    }
    delete db.forms.batchUploads?.[home.id];
    if (!isLeft) return { 'dispatch-n': reloads, 'show-batch': group };
    const added = `We have added ${counted(images.length, 'item')} to ${EVERYTHING_ELSE}`;
    return { 'dispatch-n': [...reloads, ['modal', `${added} in ${propertyDisplayName(home)}.`]] };
  },
} satisfies StorePart['events'];

const topScreen = () => getOpenScreens()?.routes.at(-1)?.key;

export const batchUploadEffects = {
  'show-batch': id =>
    replaceSteps(['batch-uploader'], 'asset-group', { data: { id, name: EVERYTHING_ELSE } }),
  'upload-batch': sent => void trackSave(uploadBatch(sent)),
} satisfies StorePart['effects'];

/** Resolves to true if every photo became an item. */
async function uploadBatch({ home, images, group }: Effects['upload-batch']): Promise<boolean> {
  const sentFrom = topScreen();
  // Not awaited here: the photos are uploaded while the group is being created.
  const target = explainIfTargetDeleted(
    placeOfHome(home),
    home,
    groupOfBatch(home.id, group),
    sharedVisit,
    () => 'Please open this screen again to add images to another home.',
  );
  const knownGroup = target.catch(() => group);
  const items = await createFromUploads(images, () => stepsOf(home.id, target));
  const failures = items.flatMap(item => (item.status === 'rejected' ? [item.reason] : []));
  for (const failure of failures) log.info('Asset create error: ', failure);
  const refusals = failures.filter(failure => failure instanceof RequestFailure);
  const [problem] = refusals.flatMap(({ problems }) => problems);
  const outcome = {
    home,
    // The user may sign out while the group is still being created.
    group: await ifStillSignedIn(knownGroup),
    failed: images.filter((_, i) => items[i]?.status === 'rejected'),
    reason: refusals.find(({ reason }) => reason)?.reason ?? problem?.message,
    isLeft: topScreen() !== sentFrom,
  };
  // A dialog already shows the backend's error. Close it: the event below shows the reason, too.
  if (problem) showServerError(null);
  dispatch(['batch-loader-upload-ended', outcome]);
  return failures.length === 0;
}

/**
 * Returns `group`, which an earlier upload has created. Creates a new group if there is none, or if it was
 * deleted.
 */
async function groupOfBatch(home: Id, group: Uuid | undefined): Promise<Uuid> {
  if (group) {
    const { property } = await runQuery('query/property-groups', { id: home });
    if (property?.assetGroups?.some(({ uuid }) => uuid === group)) return group;
  }
  return createGroup(home, EVERYTHING_ELSE, sharedVisit);
}

/**
 * The steps that turn the photo of a label into an item. After a lost answer, a retry finds the created item
 * by this photo.
 */
const stepsOf = (home: Id, group: Promise<Uuid>) => ({
  // The backend reads labels best at full size.
  upload: uploadFullSizePhoto,
  create: async (link: string): Promise<{ link: string | null }> => {
    log.info('S3 URI: ', link);
    const variables = { assetGroupId: await group, nameplateLink: link };
    const item = (await runMutation('mutation/asset-create', variables)).asset_create?.asset;
    if (item) dispatch(['set-latest-created-asset', item.uuid]);
    return { link };
  },
  place: home,
  candidates: async () => {
    // If the group was not created, there are no items to find.
    const uuid = await group.catch(() => undefined);
    return uuid ? fetchFilesAt({ kind: 'group', uuid }, { category: 'nameplate', recursive: true }) : [];
  },
});

export const batchUploadSubs = {
  'batch-uploader-payloads': (state, home) => home && state.forms.batchUploads?.[home]?.images,
} satisfies StorePart['subs'];
