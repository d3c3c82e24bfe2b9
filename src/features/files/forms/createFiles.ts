/** How new files, links and notes reach the backend. Each of these ends with the event `file-added`. */
import { type Enum, RequestFailure, runMutation } from '@/backend';
import { addCrashBreadcrumb } from '@/device/crash';
import type { PickedFile } from '@/device/pictures';
import type { Place } from '@/state/places';
import { dispatch } from '@/store';
import type { AddedFile } from '../file';
import { uploadFile } from '../uploadFile';

export interface NewContent {
  category: Enum<'ContentCategory'>;
  title: string;
  description?: string;
  /** Offers it to other owners of such an item. */
  share?: true;
}

async function create(place: Place, content: NewContent, link: string): Promise<AddedFile> {
  const variables = { ...content, link, contentedId: place.uuid, curated: false };
  const created = (await runMutation('mutation/content-create', variables)).content_create?.content;
  if (!created) throw new RequestFailure('refused', 'The answer lacks the new content.');
  addCrashBreadcrumb({ message: 'Added file content', data: { category: content.category } });
  return { ...created, createdAt: new Date().toISOString(), shareStatus: content.share ? 'pending' : null };
}

/** A note or a web address: nothing is uploaded. */
export async function addLink(place: Place, content: NewContent, link: string): Promise<void> {
  dispatch(['file-added', { file: await create(place, content, link), place }]);
}

/** Sends all at once. When some fail the others still count: `onPartlyAdded` is told which, and this rejects. */
export async function addFiles(
  place: Place,
  files: readonly PickedFile[],
  contentOf: (file: PickedFile) => NewContent,
  onPartlyAdded?: (added: PickedFile[]) => void,
): Promise<void> {
  const results = await Promise.allSettled(
    files.map(async file => {
      const link = await uploadFile(file);
      if (!link) throw new RequestFailure('failed', 'The file was not uploaded.');
      return create(place, contentOf(file), link);
    }),
  );
  const [file, ...others] = results.flatMap(result => (result.status === 'fulfilled' ? [result.value] : []));
  if (file) dispatch(['file-added', { file, place, others }]);
  const failure = results.find(result => result.status === 'rejected');
  if (!failure) return;
  onPartlyAdded?.(files.filter((_, i) => results[i]?.status === 'fulfilled'));
  throw failure.reason;
}
