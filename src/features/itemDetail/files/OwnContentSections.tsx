import { Fragment } from 'react';
import { View } from 'react-native';
import type { Item } from '@/backend';
import { offers } from '@/config';
import { ContentCard } from '@/features/files/cards/ContentCard';
import { type FileSectionKey, fileSections } from '@/features/files/fileSections';
import { unsharedFiles } from '@/features/files/rules';
import { findAProLink } from '@/features/items/links';
import { placeOfItem } from '@/features/items/names';
import { TaskCard } from '@/features/tasks/cards/TaskCard';
import { navigateToRoute } from '@/routes';
import { AddCard, CardGrid, CardList, sectionDividerStyle } from '@/ui';
import type { SectionProps } from '../types';
import { ItemAccordion } from './ItemAccordion';

const groupOf = (key: FileSectionKey, heading: string) => ({
  ...fileSections.find(section => section.key === key)!,
  heading,
});
/** The sections of files, in display order. */
const groups = [
  groupOf('photos-videos', 'MY PHOTOS AND VIDEOS'),
  groupOf('documents', 'MY DOCUMENTS'),
  groupOf('notes', 'MY NOTES'),
  groupOf('receipts', 'MY RECEIPTS'),
];

/**
 * The tasks and files that the user has added to the item. Files that were shared with other owners of the
 * product are in the support sections above instead.
 */
export const OwnContentSections = ({ item }: SectionProps) => (
  <View>
    {offers.maintenanceTasks && <Tasks item={item} />}
    <View style={sectionDividerStyle} />
    {groups.map(group => (
      <Fragment key={group.key}>
        <Files item={item} group={group} />
        <View style={sectionDividerStyle} />
      </Fragment>
    ))}
  </View>
);

function Tasks({ item }: { item: Item }) {
  const tasks = item.tasks ?? [];
  const params = { place: placeOfItem(item), findAProLink: findAProLink(item) };
  return (
    <ItemAccordion sectionKey="tasks" heading="MY TASKS" count={tasks.length} source={item.tasks}>
      <CardList
        collection={tasks}
        card={task => (
          <TaskCard
            task={task}
            accessibilityLabel="asset-task-card"
            onPress={() => navigateToRoute('task-detail', { ...params, data: task })}
          />
        )}
        lastCard={
          <AddCard
            size="row"
            label="Add a Task"
            accessibilityLabel="asset-add-file-tasks"
            onPress={() => navigateToRoute('task-edit', params)}
          />
        }
      />
    </ItemAccordion>
  );
}

function Files({ item, group }: { item: Item; group: (typeof groups)[number] }) {
  const files = unsharedFiles(item.contents, ...group.categories);
  const params = { place: placeOfItem(item), addCategory: group.key };
  return (
    <ItemAccordion sectionKey={group.key} heading={group.heading} count={files.length} source={item.contents}>
      <CardGrid
        collection={files}
        horizontalPadding={15}
        card={(file, { style }) => (
          <ContentCard
            content={file}
            accessibilityLabel="asset-content-card"
            onPress={() => navigateToRoute('files-detail', { ...params, data: file })}
            style={style}
          />
        )}
        lastCard={
          <AddCard
            size="small"
            label={`Add ${group.thing}`}
            accessibilityLabel={`asset-add-file-${group.key}`}
            onPress={() => navigateToRoute('files-edit', params)}
          />
        }
      />
    </ItemAccordion>
  );
}
