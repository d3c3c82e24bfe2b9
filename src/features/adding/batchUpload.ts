/** Several label photos at once: each becomes an item of a new group. */
import { runMutation, sessionNumber, upload } from '@/backend';
import type { PickedFile } from '@/device/pictures';
import { createGroup } from '@/features/groups/createGroup';
import { shownProperty } from '@/features/properties/selection';
import type { AnyId, Uuid } from '@/lib/ids';
import { logger } from '@/lib/log';
import { replaceSteps } from '@/routes';
import { dispatch, type Events, type StorePart } from '@/store';

const log = logger('abodely-mobile.redesign.events');

const GROUP_NAME = 'Everything Else';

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
    'clear-batch-loader-images': [];
    'send-batch-loader-upload': [];
    /** `failed`: the photos that became no item. */
    'batch-loader-upload-ended': [{ group?: Uuid; failed: PickedFile[] }];
  }
  interface Effects {
    'upload-batch': Batch & { propertyId: AnyId };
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
  'clear-batch-loader-images': ({ db }) => {
    delete db.forms.batchUpload;
    db.session.toggled.batchUploadInProgress = false;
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
      const photos = failed.length === 1 ? '1 image' : `${failed.length} images`;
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
  'show-batch': id => replaceSteps(['batch-uploader'], 'asset-group', { data: { id, name: GROUP_NAME } }),
  'upload-batch': async ({ propertyId, images, group }) => {
    const session = sessionNumber();
    const end = (outcome: Events['batch-loader-upload-ended'][0]) => {
      // Who signs in next is told nothing.
      if (session === sessionNumber()) dispatch(['batch-loader-upload-ended', outcome]);
    };
    const uploads = Promise.all(images.map(({ uri, name }) => upload(uri, name)));
    try {
      const target = group ?? (await createGroup(propertyId, GROUP_NAME));
      const links = await uploads;
      const isAdded = await Promise.all(links.map(link => createItem(target, link)));
      const failed = images.filter((_, i) => !isAdded[i]);
      end({ group: target, failed });
    } catch (error) {
      log.info('Batch upload without a group: ', error);
      end({ group, failed: images });
    }
  },
} satisfies StorePart['effects'];

async function createItem(assetGroupId: Uuid, nameplateLink: string | undefined): Promise<boolean> {
  if (!nameplateLink) return false;
  log.info('S3 URI: ', nameplateLink);
  try {
    await runMutation('mutation/asset-create', { assetGroupId, nameplateLink });
    return true;
  } catch (error) {
    log.info('Asset create error: ', error);
    return false;
  }
}

export const batchUploadSubs = {
  'batch-uploader-payloads': state => state.forms.batchUpload?.images,
} satisfies StorePart['subs'];
