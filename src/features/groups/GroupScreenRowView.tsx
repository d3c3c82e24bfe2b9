/*
 * Turns one row of GroupBody's list into cards, a heading, a loader, a retry view or a button. The
 * switch narrows the row by its type and hands it to a matching component together with the group.
 * State is not kept here: a heading calls onToggle, GroupBody records the choice and builds its
 * rows again, and the changed row comes back as a prop. For example groups, the ways to add items,
 * files and tasks are left out.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { logClickEvent } from '@/device/analytics';
import { ContentCard } from '@/features/files/cards/ContentCard';
import type { SectionKey } from '@/features/files/sectionRows';
import { AddItemTile, anyItemPicture, SuggestedItemTile } from '@/features/items/cards/AddItemTile';
import { AssetCard, type AssetCardProps } from '@/features/items/cards/AssetCard';
import { openItemFromList } from '@/features/items/openItemFromList';
import { TaskCard } from '@/features/tasks/cards/TaskCard';
import type { Uuid } from '@/lib/ids';
import { isEqual } from '@/lib/isEqual';
import { navigateToRoute } from '@/routes';
import { isExampleGroup, placeOfGroup } from '@/state/places';
import { dispatch, useSub } from '@/store';
import { AccordionHeading, AddCard, CardGrid, CardGridLoader, NotLoaded } from '@/ui';
import { EditGroupButton } from './cards/EditGroupButton';
import type { GroupScreenRow, ItemOfGroup } from './rows';

interface GroupScreenRowViewProps {
  row: GroupScreenRow;
  /**
   * GroupBody creates this object on each render, so the memo compares it by content; by identity
   * it would differ each time and no row would be skipped. A changed name counts as a difference,
   * too.
   */
  group: { id: Uuid; name?: string | null };
  /**
   * Not part of the memo comparison, so a row may call the function of an earlier render. This
   * works with GroupBody's setOpen because it updates its state from the previous value and reads
   * nothing from the render that made it.
   */
  onToggle: (section: SectionKey, open: boolean) => void;
}
/**
 * Ties a component to one type of row: PropsOf<'files'> has a row with files, from and isLast,
 * while group and onToggle are the same for all types.
 */
interface PropsOf<T extends GroupScreenRow['type']> extends Omit<GroupScreenRowViewProps, 'row'> {
  row: Extract<GroupScreenRow, { type: T }>;
}

/** Renders again only if its row or its group has changed. */
export const GroupScreenRowView = memo(
  function GroupScreenRowView({ row, ...props }: GroupScreenRowViewProps) {
    switch (row.type) {
      case 'edit':
        return <Edit row={row} {...props} />;
      case 'loading':
        return (
          <View style={styles.row}>
            <CardGridLoader cardHeight={148} horizontalPadding={15} />
          </View>
        );
      // Sends the same request that GroupBody sends when it is mounted.
      case 'not-loaded':
        return (
          <NotLoaded what="group" onRetry={() => dispatch(['get-asset-group', { id: props.group.id }])} />
        );
      case 'entries':
        return <Entries row={row} {...props} />;
      case 'heading':
        return <Heading row={row} {...props} />;
      case 'files':
        return <Files row={row} {...props} />;
      case 'task':
        return <Task row={row} {...props} />;
      // The check for examples is made here because AddTo itself doesn't make one; the two grids
      // do the same before they add their last card.
      case 'add-task':
        return isExampleGroup(props.group) ? null : <AddTo {...props} section="tasks" thing="Task" />;
    }
  },
  (before, after) => isEqual(before.row, after.row) && isEqual(before.group, after.group),
);

/**
 * While isReady is false only the button is missing. The View keeps its height of 44, which holds
 * the rows below in place.
 */
const Edit = ({ row: { isReady }, group }: PropsOf<'edit'>) => (
  <View style={styles.edit}>
    {isReady && <EditGroupButton onPress={() => navigateToRoute('asset-group-edit', { group: group.id })} />}
  </View>
);

/**
 * An entry is an item or a suggestion, told apart by the presence of the key "item". On rows
 * before the last one lastCard is false, so a group whose entries fill several rows gets one tile
 * for adding, at the end.
 */
const Entries = ({ row: { entries, from, isLast }, group }: PropsOf<'entries'>) => (
  <View style={styles.row}>
    <CardGrid
      collection={entries}
      rowStartIndex={from}
      horizontalPadding={15}
      card={(entry, { style, width }) =>
        'item' in entry ? (
          <Item item={entry.item} group={group} style={style} />
        ) : (
          <SuggestedItemTile item={entry.suggestion} width={width} />
        )
      }
      lastCard={
        isLast &&
        !isExampleGroup(group) &&
        (({ width }) => (
          <AddItemTile width={width} fileName={anyItemPicture} params={{ parentId: group.id }} />
        ))
      }
    />
  </View>
);

interface ItemProps extends Pick<GroupScreenRowViewProps, 'group'>, Pick<AssetCardProps, 'style'> {
  item: ItemOfGroup;
}
/**
 * The hook needs a component per item, since the number of cards varies and hooks can't be called
 * in a loop or a branch. Comparing with true makes an item without an entry count as not being
 * deleted.
 */
const Item = ({ item, group, style }: ItemProps) => (
  <AssetCard
    item={item}
    accessibilityLabel="asset-open-item-button"
    isBeingDeleted={useSub('toggled', ['assetEditDeleteInProgress', item.id]) === true}
    onPress={() => openItemFromList(item.id, { isExample: isExampleGroup(group) })}
    style={style}
  />
);

const Heading = ({ row: { section, title, count, isOpen }, onToggle }: PropsOf<'heading'>) => (
  <AccordionHeading
    title={title}
    count={count}
    isOpen={isOpen}
    onPress={() => {
      logClickEvent(`group-files-${section}`);
      // Passes the wanted state and not just "toggle", so a repeated call from the same render
      // asks for the same result instead of undoing the first.
      onToggle(section, !isOpen);
    }}
  />
);

/**
 * The file itself goes to the detail screen as data, along with the place and the section's key.
 * Unlike in Entries, the last card is a ready element, as AddTo needs no width from the grid.
 */
const Files = ({ row: { section, files, from, isLast }, ...props }: PropsOf<'files'>) => (
  <View style={styles.row}>
    <CardGrid
      collection={files}
      rowStartIndex={from}
      horizontalPadding={15}
      card={(file, { style }) => (
        <ContentCard
          content={file}
          accessibilityLabel={`asset-group-file-${file.title ?? ''}`}
          onPress={() =>
            navigateToRoute('files-detail', {
              data: file,
              place: placeOfGroup(props.group),
              addCategory: section.key,
            })
          }
          style={style}
        />
      )}
      lastCard={
        isLast &&
        !isExampleGroup(props.group) && <AddTo {...props} section={section.key} thing={section.thing} />
      }
    />
  </View>
);

const Task = ({ row: { task }, group }: PropsOf<'task'>) => (
  <View style={styles.row}>
    <TaskCard
      task={task}
      accessibilityLabel="asset-group-task-card"
      onPress={() => navigateToRoute('task-detail', { data: task, place: placeOfGroup(group) })}
    />
  </View>
);

interface AddToProps {
  group: GroupScreenRowViewProps['group'];
  section: SectionKey;
  thing: string;
}
/**
 * The section decides both where a press leads and how the card looks. With 'tasks' it is a card
 * of row size that opens task-edit; with a file section it is a small card that opens files-edit,
 * where the section becomes addCategory.
 */
function AddTo({ group, section, thing }: AddToProps) {
  const add = () => {
    const place = placeOfGroup(group);
    if (section === 'tasks') navigateToRoute('task-edit', { place, isListedBelow: true });
    else navigateToRoute('files-edit', { addCategory: section, place, isListedBelow: true });
  };
  return (
    <AddCard
      tone="quiet"
      size={section === 'tasks' ? 'row' : 'small'}
      label={thing}
      accessibilityLabel={`asset-add-file-${section}`}
      onPress={add}
    />
  );
}

const styles = StyleSheet.create({
  edit: { height: 44, alignItems: 'flex-end', justifyContent: 'center' },
  row: { paddingHorizontal: 15 },
});
