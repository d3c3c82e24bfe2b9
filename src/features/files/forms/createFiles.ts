/** How new files, links and notes reach the backend. Each of these ends with the event `file-added`. */
import { type Enum, RequestFailure, runMutation } from '@/backend';
import { addCrashBreadcrumb } from '@/device/crash';
import type { PickedFile } from '@/device/pictures';
import { createOnce, doubtAbout } from '@/state/createOnce';
import type { Place } from '@/state/places';
import { dispatch } from '@/store';
import { createFromUpload, filesAt } from '../createFromUpload';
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
  return { ...created, ...ofNewFile(content) };
}

const ofNewFile = ({ share }: NewContent) =>
  ({ createdAt: new Date().toISOString(), shareStatus: share ? 'pending' : null }) as const;

/** What a try whose answer was lost may have made. */
async function filesLike(place: Place, content: NewContent): Promise<AddedFile[]> {
  const files = await filesAt(place, { category: content.category });
  return files
    .filter(({ title }) => (title ?? '').trim() === content.title.trim())
    .map(file => ({ ...file, ...ofNewFile(content) }));
}

/** A note or a web address: nothing is uploaded. */
export async function addLink(place: Place, content: NewContent, link: string): Promise<void> {
  const file = await createOnce({
    doubt: doubtAbout('link', place.uuid, content.title, link),
    findEqual: async () => (await filesLike(place, content)).filter(other => other.link === link),
    create: () => create(place, content, link),
  });
  dispatch(['file-added', { file, place }]);
}

/** Sends all at once. When some fail the others still count: `onPartlyAdded` is told which, and this rejects. */
export async function addFiles(
  place: Place,
  files: readonly PickedFile[],
  contentOf: (file: PickedFile) => NewContent,
  onPartlyAdded?: (added: PickedFile[]) => void,
): Promise<void> {
  const results = await Promise.allSettled(
    files.map(file =>
      createFromUpload(file, {
        upload: uploadFile,
        create: link => create(place, contentOf(file), link),
        candidates: () => filesLike(place, contentOf(file)),
      }),
    ),
  );
  const [file, ...others] = results.flatMap(result => (result.status === 'fulfilled' ? [result.value] : []));
  if (file) dispatch(['file-added', { file, place, others }]);
  const failure = results.find(result => result.status === 'rejected');
  if (!failure) return;
  onPartlyAdded?.(files.filter((_, i) => results[i]?.status === 'fulfilled'));
  throw failure.reason;
}
