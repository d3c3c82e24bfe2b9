/** Several label photos at once: each becomes an item of a new group. */
import { runMutation, runQuery, sessionNumber } from '@/backend';
import type { PickedFile } from '@/device/pictures';
import { createFromUpload, filesAt } from '@/features/files/createFromUpload';
import { uploadFullPhoto } from '@/features/files/uploadFile';
import { createGroup } from '@/features/groups/createGroup';
import { shownProperty } from '@/features/properties/selection';
import type { Id, Uuid } from '@/lib/ids';
import { logger } from '@/lib/log';
import { counted } from '@/lib/text';
import { replaceSteps } from '@/routes';
import { EVERYTHING_ELSE } from '@/state/places';
import type { Visit } from '@/state/visit';
import { dispatch, type Events, type StorePart } from '@/store';

const log = logger('abodely-mobile.redesign.events');

/** The next try of a batch may find its group. Another batch gets one of its own. */
const batch: Visit = { current: true };

interface Batch {
  images: PickedFile[];
  /** Made by a try of which some photos failed: the next try goes on there. */
  group?: Uuid;
}

declare module '@/state' {
  interface Flags {
    batchUploadInProgress: boolean;
  }
  interface Forms {
    batchUpload: Batch;
  }
}
declare module '@/store' {
  interface Events {
    'add-batch-loader-image': [PickedFile];
    /** The screen closes. Photos that are on their way stay: those that fail are there at the next visit. */
    'clear-batch-loader-images': [];
    'send-batch-loader-upload': [];
    /** `failed`: the photos that became no item. */
    'batch-loader-upload-ended': [{ group?: Uuid; failed: PickedFile[] }];
  }
  interface Effects {
    'upload-batch': Batch & { propertyId: Id };
    /** Opens the group of the new items, in place of the screen that sent them. */
    'show-batch': Uuid;
  }
  interface Subs {
    'batch-uploader-payloads': () => PickedFile[] | undefined;
  }
}

export const batchUploadEvents = {
  'add-batch-loader-image': ({ db }, image) => {
    db.forms.batchUpload ??= { images: [] };
    db.forms.batchUpload.images.push(image);
  },
  'clear-batch-loader-images': ({ db, state }) => {
    if (!state.session.toggled.batchUploadInProgress) delete db.forms.batchUpload;
  },
  'send-batch-loader-upload': ({ db, state }) => {
    const propertyId = shownProperty(state)?.id;
    if (!propertyId || !state.forms.batchUpload?.images.length) return;
    db.session.toggled.batchUploadInProgress = true;
    return { 'upload-batch': { ...state.forms.batchUpload, propertyId } };
  },
  'batch-loader-upload-ended': ({ db }, { group, failed }) => {
    db.session.toggled.batchUploadInProgress = false;
    if (failed.length > 0 || !group) {
      db.forms.batchUpload = { images: failed, group };
      const photos = counted(failed.length, 'image');
      return {
        'dispatch-n': [
          ['get-asset-groups'],
          ['modal', `We could not add ${photos}. Please submit again to retry.`],
        ],
      };
    }
    delete db.forms.batchUpload;
    return { dispatch: ['get-asset-groups'], 'show-batch': group };
  },
} satisfies StorePart['events'];

export const batchUploadEffects = {
  'show-batch': id =>
    replaceSteps(['batch-uploader'], 'asset-group', { data: { id, name: EVERYTHING_ELSE } }),
  'upload-batch': async ({ propertyId, images, group }) => {
    const session = sessionNumber();
    const end = (outcome: Events['batch-loader-upload-ended'][0]) => {
      // Who signs in next is told nothing.
      if (session === sessionNumber()) dispatch(['batch-loader-upload-ended', outcome]);
    };
    // The photos go up while the group is being made.
    const target = groupOfBatch(propertyId, group);
    const [made, ...items] = await Promise.allSettled([
      target,
      ...images.map(image => createItem(propertyId, target, image)),
    ]);
    for (const item of items) if (item.status === 'rejected') log.info('Asset create error: ', item.reason);
    end({
      group: made.status === 'fulfilled' ? made.value : group,
      failed: images.filter((_, i) => items[i]?.status === 'rejected'),
    });
  },
} satisfies StorePart['effects'];

/** Since the last try its group may have been deleted, or another home chosen. */
async function groupOfBatch(propertyId: Id, group: Uuid | undefined): Promise<Uuid> {
  if (group) {
    const { property } = await runQuery('query/property-groups', { id: propertyId });
    if (property?.assetGroups?.some(({ uuid }) => uuid === group)) return group;
  }
  return createGroup(propertyId, EVERYTHING_ELSE, batch);
}

/** An item is known by the photo of its label. */
const createItem = (home: Id, group: Promise<Uuid>, image: PickedFile) =>
  createFromUpload<{ link: string | null }>(image, {
    // A label is read best so.
    upload: uploadFullPhoto,
    create: async link => {
      log.info('S3 URI: ', link);
      await runMutation('mutation/asset-create', { assetGroupId: await group, nameplateLink: link });
      return { link };
    },
    place: home,
    candidates: async () => {
      // Where no group was made, there is no item either.
      const uuid = await group.catch(() => undefined);
      return uuid ? filesAt({ kind: 'group', uuid }, { category: 'nameplate', recursive: true }) : [];
    },
  });

export const batchUploadSubs = {
  'batch-uploader-payloads': state => state.forms.batchUpload?.images,
} satisfies StorePart['subs'];
