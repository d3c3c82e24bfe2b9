import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Item } from '@/backend';
import { ContentCard } from '@/features/files/cards/ContentCard';
import { ownContentOfCategory } from '@/features/files/rules';
import { placeOfItem } from '@/features/items/names';
import { navigateToRoute } from '@/routes';
import { AddCard, CardGrid, colors, sectionDividerStyle } from '@/ui';
import type { SectionProps } from '../types';
import { ItemGroup } from './ItemGroup';

const groups = [
  {
    key: 'photos-videos',
    heading: 'MY PHOTOS AND VIDEOS',
    addLabel: 'Add Photo or Video',
    categories: ['image', 'nameplate', 'video'],
  },
  { key: 'documents', heading: 'MY DOCUMENTS', addLabel: 'Add Document', categories: ['document'] },
  { key: 'notes', heading: 'MY NOTES', addLabel: 'Add Note', categories: ['note'] },
  { key: 'receipts', heading: 'MY RECEIPTS', addLabel: 'Add Receipt', categories: ['receipt'] },
] as const;

/** The user's own material about the item. What was offered to other owners stands in the sections above. */
export const FileGroups = ({ item }: SectionProps) => (
  <View style={styles.groups}>
    <View style={sectionDividerStyle} />
    {groups.map(group => (
      <Fragment key={group.key}>
        <Files item={item} group={group} />
        <View style={sectionDividerStyle} />
      </Fragment>
    ))}
  </View>
);

function Files({ item, group }: { item: Item; group: (typeof groups)[number] }) {
  const files = group.categories.flatMap(category => ownContentOfCategory(category, item.contents));
  const params = { place: placeOfItem(item), addCategory: group.key };
  return (
    <ItemGroup groupKey={group.key} heading={group.heading} count={files.length} source={item.contents}>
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
            label={group.addLabel}
            accessibilityLabel={`asset-add-file-${group.key}`}
            onPress={() => navigateToRoute('files-edit', params)}
          />
        }
      />
    </ItemGroup>
  );
}

const styles = StyleSheet.create({ groups: { backgroundColor: colors.ground } });
