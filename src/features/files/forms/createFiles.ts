/** How new files, links and notes reach the backend. Each of these ends with the event `file-added`. */
import { type Enum, RequestFailure, runMutation } from '@/backend';
import { addCrashBreadcrumb } from '@/device/crash';
import type { PickedFile } from '@/device/pictures';
import { trimmed } from '@/lib/text';
import { createOnce, triesOf, type Visit } from '@/state/createOnce';
import type { Place } from '@/state/places';
import { dispatch, getState } from '@/store';
import { createFromUpload, filesAt } from '../createFromUpload';
import { placeOfFile } from '../detail/placeOfFile';
import { type AddedFile, parentOfPlace } from '../file';
import { uploadFile } from '../uploadFile';

export interface NewContent {
  category: Enum<'ContentCategory'>;
  title: string;
  description?: string;
  /** Offers it to other owners of such an item. */
  share?: true;
}

async function create(place: Place, content: NewContent, link: string): Promise<AddedFile> {
  const variables = { ...trimmed(content), link, contentedId: place.uuid, curated: false };
  const created = (await runMutation('mutation/content-create', variables)).content_create?.content;
  if (!created) throw new RequestFailure('refused', 'The answer lacks the new content.');
  addCrashBreadcrumb({ message: 'Added file content', data: { category: content.category } });
  return { ...created, ...ofNewFile(content) };
}

const ofNewFile = ({ share }: NewContent) =>
  ({ createdAt: new Date().toISOString(), shareStatus: share ? 'pending' : null }) as const;

/** Among these is what a try without an answer may have made. */
async function filesLike(place: Place, content: NewContent): Promise<AddedFile[]> {
  const files = await filesAt(place, { category: content.category });
  return files.map(file => ({ ...file, ...ofNewFile(content), parent: parentOfPlace(place) }));
}

/** It was made by an earlier try, perhaps in another place. */
async function correct(made: AddedFile, place: Place, content: NewContent, link: string): Promise<AddedFile> {
  const { title, description = null } = trimmed(content);
  const variables = { id: made.id, contentedId: place.uuid, title, description, link };
  await runMutation('mutation/content-update', variables);
  const file = { ...made, title, description, link };
  // A load has brought it by now as it was.
  const from = placeOfFile(getState(), made.parent);
  dispatch(['file-changed', { file, place: from, movedTo: from?.uuid === place.uuid ? undefined : place }]);
  return file;
}

/** A note or a web address: nothing is uploaded. */
export async function addLink(place: Place, content: NewContent, link: string, visit: Visit): Promise<void> {
  const values = { place, content, link };
  const tries = triesOf(visit, 'link', values);
  const file = await createOnce<AddedFile, typeof values>({
    tries,
    values,
    findAll: async () => {
      const places = [place, ...tries.list.map(tried => tried.values.place)];
      const unique = places.filter(({ uuid }, i) => places.findIndex(other => other.uuid === uuid) === i);
      return (await Promise.all(unique.map(one => filesLike(one, content)))).flat();
    },
    isLike: ({ title, ...other }, tried) =>
      other.parent?.uuid === tried.place.uuid &&
      other.link === tried.link &&
      (title ?? '').trim() === tried.content.title.trim(),
    create: () => create(place, content, link),
    update: made => correct(made, place, content, link),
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
        place: place.uuid,
        candidates: () => filesLike(place, contentOf(file)),
        update: (made, link) => correct(made, place, contentOf(file), link),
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
