/** How new files, links and notes reach the backend. Each of these ends with the event `file-added`. */
import { type Enum, RequestFailure, runMutation, sessionNumber } from '@/backend';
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
  const files = await fetchFilesAt(place, { category: content.category });
  return files.map(file => ({ ...file, ...ofNewFile(content), parent: toFileParent(place) }));
}

interface PlacedContent extends NewContent {
  place: Place;
}

/** It was made by an earlier try, perhaps in another place. What was not changed since stays as the backend has it. */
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
  // A load has brought it by now as it was.
  const from = placeOfFile(getState(), createdFile.parent);
  dispatch(['file-changed', { file, place: from, movedTo: from?.uuid === place.uuid ? undefined : place }]);
  return file;
}

/** A note or a web address: nothing is uploaded. */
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
 * Sends all at once. When some fail the others still count: `onPartlyAdded` is told which, and this rejects. Those that
 * failed wait for the next form.
 */
export async function uploadAndCreateFiles(
  sent: SentFiles,
  contentOf: (file: PickedFile) => NewContent,
  onPartlyAdded?: (added: PickedFile[]) => void,
): Promise<void> {
  const { place, files, editorId } = sent;
  const session = sessionNumber();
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
  // Who signs in next finds nothing.
  if (session === sessionNumber()) dispatch(['files-failed', { ...sent, files: failed }]);
  throw failure.reason;
}
