/** Which files can be a task's instructions, section by section. */
import type { AnyFile } from '@/backend';
import { filesSharedWithOwners, unsharedFiles } from '@/features/files/rules';
import type { Destination } from '@/routes';
import type { Place } from '@/state/places';

interface InstructionSection {
  key: string;
  header: string;
  files: AnyFile[];
  cardLabel: string;
  /** Where another one is added. */
  adds: Destination;
}

/**
 * `files` are those of the place itself; only an item has any in the catalogue, or shared with other owners. What is added
 * goes to the editor, too.
 */
export function instructionSections(
  place: Place,
  files: readonly AnyFile[],
  catalogue: readonly AnyFile[],
  editorId: string,
): InstructionSection[] {
  const ofItem: InstructionSection[] = [
    {
      key: 'documents',
      header: 'Manuals & Documents',
      files: [
        ...unsharedFiles(catalogue, 'document', 'note'),
        ...filesSharedWithOwners(files, 'document', 'note', 'image'),
      ],
      cardLabel: 'task manual',
      adds: ['add-user-content', { item: place.uuid, editorId }],
    },
    {
      key: 'how-to-video',
      header: 'How-To Videos',
      files: [...unsharedFiles(catalogue, 'video'), ...filesSharedWithOwners(files, 'video')],
      cardLabel: 'task video',
      adds: ['add-user-content-link', { item: place.uuid, type: 'videos', editorId }],
    },
  ];
  return [
    ...(place.kind === 'item' ? ofItem : []),
    {
      key: 'my-photos',
      header: 'My Photos & Videos',
      files: unsharedFiles(files, 'video', 'image'),
      cardLabel: 'task instruction photo',
      adds: ['files-edit', { place, addCategory: 'photos-videos', editorId }],
    },
    {
      key: 'my-documents',
      header: 'My Documents',
      files: unsharedFiles(files, 'document'),
      cardLabel: 'task instruction notes',
      adds: ['files-edit', { place, addCategory: 'documents', editorId }],
    },
    {
      key: 'my-notes',
      header: 'My Notes',
      files: unsharedFiles(files, 'note'),
      cardLabel: 'task instruction notes',
      adds: ['files-edit', { place, addCategory: 'notes', editorId }],
    },
  ];
}
