/** The files that the user can pick as a task's instructions, by section. */
import type { AnyFile } from '@/backend';
import { filesSharedWithProductOwners, unsharedFiles } from '@/features/files/rules';
import type { Destination } from '@/routes';
import type { Place } from '@/state/places';

interface InstructionSection {
  key: string;
  header: string;
  files: AnyFile[];
  cardLabel: string;
  /** The screen that adds a file to this section. */
  adds: Destination;
}

/**
 * `files` belong to the task's item, group or home. `catalogue` holds the manuals and videos for the item's
 * product, and is empty for a group or home. If the user adds a file to a section, the editor with the id
 * `editorId` adds it to the task.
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
        ...filesSharedWithProductOwners(files, 'document', 'note', 'image'),
      ],
      cardLabel: 'task manual',
      adds: ['add-user-content', { item: place.uuid, editorId }],
    },
    {
      key: 'how-to-video',
      header: 'How-To Videos',
      files: [...unsharedFiles(catalogue, 'video'), ...filesSharedWithProductOwners(files, 'video')],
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
