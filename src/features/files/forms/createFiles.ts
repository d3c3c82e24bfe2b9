/** Creates files, links and notes on the backend. The event `file-added` reports what was created. */
import { type Enum, RequestFailure, runMutation } from '@/backend';
import { addCrashBreadcrumb } from '@/device/crash';
import type { PickedFile } from '@/device/pictures';
import { trimmed, trimOrEmpty } from '@/lib/text';
import { createOnce } from '@/state/createOnce';
import type { Place } from '@/state/places';
import type { Visit } from '@/state/visit';
import { dispatch, getState } from '@/store';
import { createFromUploads, fetchFilesAt } from '../createFromUploads';
import { placeOfFile } from '../detail/placeOfFile';
import { type AddedFile, toFileParent } from '../file';
import { uploadFile } from '../uploadFile';
import type { SentFiles } from './failedFiles';

export interface NewContent {
  category: Enum<'ContentCategory'>;
  title: string;
  description?: string;
  /** Shares the content with other users who own the same product. */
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

/**
 * Fetches the files in this place that have the category of `content`. A retry looks there for the file that
 * an earlier attempt may have created.
 */
async function filesLike(place: Place, content: NewContent): Promise<AddedFile[]> {
  const files = await fetchFilesAt(place, { category: content.category });
  return files.map(file => ({ ...file, ...ofNewFile(content), parent: toFileParent(place) }));
}

interface PlacedContent extends NewContent {
  place: Place;
}

/**
 * Updates a file that an earlier attempt to save the form has created. `changes` holds what the user has
 * changed in the form since then. The user may also have chosen another `place`.
 */
async function updateCreatedFile(
  createdFile: AddedFile,
  place: Place,
  link: string,
  changes: Partial<NewContent>,
): Promise<AddedFile> {
  const { title, description = null } = { ...createdFile, ...trimmed(changes) };
  const variables = { id: createdFile.id, contentedId: place.uuid, title, description, link };
  await runMutation('mutation/content-update', variables);
  const file = { ...createdFile, title, description, link };
  // A reload may have put the file into the lists since the earlier attempt. This event updates it there.
  const from = placeOfFile(getState(), createdFile.parent);
  dispatch(['file-changed', { file, place: from, movedTo: from?.uuid === place.uuid ? undefined : place }]);
  return file;
}

/** Creates a note or a link to a web page. Neither has a file to upload. */
export async function createNoteOrLink(
  place: Place,
  content: NewContent,
  link: string,
  visit: Visit,
  editorId?: string,
): Promise<void> {
  const file = await createOnce<AddedFile, PlacedContent & { link: string }>({
    subject: 'link',
    visit,
    values: { ...content, place, link },
    findEqual: async sentValues =>
      (await filesLike(sentValues.place, sentValues)).filter(
        file =>
          file.link === sentValues.link &&
          trimOrEmpty(file.title) === trimOrEmpty(sentValues.title) &&
          trimOrEmpty(file.description) === trimOrEmpty(sentValues.description),
      ),
    create: () => create(place, content, link),
    update: (made, changes) => updateCreatedFile(made, place, link, changes),
  });
  dispatch(['file-added', { file, place, editorId }]);
}

/**
 * Uploads all files and creates their records. If some files fail, the others are still added. In that case,
 * `onPartlyAdded` receives the added files, and the returned promise rejects. The next form for this place
 * starts with the failed files.
 */
export async function uploadAndCreateFiles(
  sent: SentFiles,
  contentOf: (file: PickedFile) => NewContent,
  onPartlyAdded?: (added: PickedFile[]) => void,
): Promise<void> {
  const { place, files, editorId } = sent;
  dispatch(['forget-failed-files', files]);
  const results = await createFromUploads<AddedFile, PlacedContent>(files, file => ({
    upload: uploadFile,
    create: link => create(place, contentOf(file), link),
    place: place.uuid,
    candidates: () => filesLike(place, contentOf(file)),
    values: { ...contentOf(file), place },
    update: (made, link, changes) => updateCreatedFile(made, place, link, changes),
  }));
  const [file, ...others] = results.flatMap(result => (result.status === 'fulfilled' ? [result.value] : []));
  if (file) dispatch(['file-added', { file, place, others, editorId }]);
  const failure = results.find(result => result.status === 'rejected');
  if (!failure) return;
  onPartlyAdded?.(files.filter((_, i) => results[i]?.status === 'fulfilled'));
  const failed = files.filter((_, i) => results[i]?.status === 'rejected');
  dispatch(['files-failed', { ...sent, files: failed }]);
  throw failure.reason;
}
