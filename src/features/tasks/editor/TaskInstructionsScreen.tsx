import type { AnyFile } from '@/backend';
import { catalogueFiles } from '@/features/files/catalogue';
import { ContentSection } from '@/features/files/sections/ContentSection';
import { WithItem } from '@/features/items/WithItem';
import { useRouteParams } from '@/routes';
import type { Place } from '@/state/places';
import { request } from '@/state/requests';
import { useLoaded } from '@/state/useLoaded';
import { dispatch, useSub } from '@/store';
import { Pending } from '@/ui';
import type { PictureName } from '@/ui/pictures';
import { filesOfTask } from '../task';
import { includesEntry } from './form';
import { instructionSections } from './instructions';
import { ChoicePage, PickCard } from './pieces';
import { usePickedNotOffered } from './usePickedNotOffered';
import { useTaskForm } from './useTaskForm';

/**
 * Lets the user pick instructions for the task from the files of its item, group or home. A file that is
 * added from here is picked automatically.
 */
export function TaskInstructionsScreen() {
  const { place } = useRouteParams('task-edit-instructions');
  return (
    <ChoicePage doneLabel="open-task-edit" isGrey style={{ paddingTop: 15 }}>
      {place.kind === 'item' && (
        <WithItem uuid={place.uuid}>
          {item => <Sections place={place} files={item.contents} catalogue={catalogueFiles(item)} />}
        </WithItem>
      )}
      {place.kind === 'group' && <GroupFiles place={place} />}
      {place.kind === 'property' && <HomeFiles place={place} />}
    </ChoicePage>
  );
}

function GroupFiles({ place }: { place: Place }) {
  const load = () => dispatch(['get-asset-group', { id: place.uuid }]);
  const { data, isLoading } = useLoaded(['asset-group', place.uuid], load);
  if (!data?.entity) return <Pending isLoading={isLoading} what="group" onRetry={load} />;
  return <Sections place={place} files={data.entity.contents} />;
}

/** Loads the files of the task's home, which need not be the selected home. */
function HomeFiles({ place }: { place: Place }) {
  const id = useSub('home-id', place.uuid);
  const key = ['property-content', id ?? ''] as const;
  const load = () => {
    if (id) dispatch(request('query/property-content', { key, variables: { id } }));
  };
  const { data, isLoading } = useLoaded(key, load, { refetchOnOpen: true });
  if (!data?.property) return <Pending isLoading={isLoading} what="list" onRetry={load} />;
  return <Sections place={place} files={data.property.contents} />;
}

interface SectionsProps {
  place: Place;
  files: readonly AnyFile[] | null;
  catalogue?: readonly AnyFile[];
}

function Sections({ place, files, catalogue = [] }: SectionsProps) {
  const { editorId } = useRouteParams('task-edit-instructions');
  const { values, pick } = useTaskForm();
  const picked = filesOfTask(values).instructions;
  const pickedNotOffered = usePickedNotOffered(picked, [...(files ?? []), ...catalogue]);
  // Some of these files may be shared with other owners of a product. Only items have sections for shared
  // files. So for a group or home, clear the share status: the files then appear among the user's own.
  const more =
    place.kind === 'item' ? pickedNotOffered : pickedNotOffered.map(file => ({ ...file, shareStatus: null }));

  return instructionSections(place, [...(files ?? []), ...more], catalogue, editorId).map(section => (
    <ContentSection
      key={section.key}
      sectionKey={section.key}
      header={section.header}
      isVertical
      collection={section.files}
      card={file => (
        <PickCard
          title={file.title}
          imageLink={file.category === 'image' || file.category === 'video' ? file.thumbnailLink : undefined}
          fallback={pictures[file.category ?? ''] ?? 'file-document'}
          isPicked={includesEntry(picked, file)}
          accessibilityLabel={section.cardLabel}
          onPress={() => pick('contents', [file], !includesEntry(picked, file))}
        />
      )}
      onAdd={() => dispatch(['navigate-to', ...section.adds])}
    />
  ));
}

const pictures: Partial<Record<string, PictureName>> = {
  note: 'file-note',
  video: 'file-video',
  image: 'file-image',
};
