/*
 * Draws one row of a group's list, with the row's type deciding which component does it. Rows of
 * things and files give CardGrid a collection and the index to start from, and the last such row
 * may end with a card for adding more. Example groups get no such card. Presses on cards lead to
 * other screens, while a heading only reports the wanted state through onToggle and waits for a
 * new row.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { logClickEvent } from '@/device/analytics';
import { ContentCard } from '@/features/files/cards/ContentCard';
import type { SectionKey } from '@/features/files/sectionRows';
import { AddItemTile, anyItemPicture, SuggestedItemTile } from '@/features/items/cards/AddItemTile';
import { AssetCard, type AssetCardProps } from '@/features/items/cards/AssetCard';
import { openItem } from '@/features/items/openItem';
import { TaskCard } from '@/features/tasks/cards/TaskCard';
import type { Uuid } from '@/lib/ids';
import { isEqual } from '@/lib/isEqual';
import { navigateToRoute } from '@/routes';
import { isExamples, placeOfGroup } from '@/state/places';
import { dispatch, useSub } from '@/store';
import { AccordionHeading, AddCard, CardGrid, CardGridLoader, NotLoaded } from '@/ui';
import { EditGroupButton } from './cards/EditGroupButton';
import type { GroupRow, ItemOfGroup } from './rows';

interface GroupRowViewProps {
  row: GroupRow;
  group: { id: Uuid; name?: string | null };
  /**
   * Left out of the memo comparison below, so a row can go on holding the function from an earlier
   * render. The function must therefore not rely on values captured in one particular render.
   */
  onToggle: (section: SectionKey, open: boolean) => void;
}
/**
 * Extract picks the member of the GroupRow union whose type is T. Of<'task'>, for example, has a
 * row with a task, so a component can read the fields of its row without testing the type again.
 */
interface Of<T extends GroupRow['type']> extends Omit<GroupRowViewProps, 'row'> {
  row: Extract<GroupRow, { type: T }>;
}

/** Drawn again only when what it shows has changed. */
export const GroupRowView = memo(
  function GroupRowView({ row, ...props }: GroupRowViewProps) {
    switch (row.type) {
      case 'edit':
        return <Edit row={row} {...props} />;
      case 'loading':
        return (
          <View style={styles.row}>
            <CardGridLoader cardHeight={148} horizontalPadding={15} />
          </View>
        );
      // The retry dispatches the request by itself, so the list has no callback to pass for it.
      case 'not-loaded':
        return (
          <NotLoaded what="group" onRetry={() => dispatch(['get-asset-group', { id: props.group.id }])} />
        );
      case 'things':
        return <Things row={row} {...props} />;
      case 'heading':
        return <Heading row={row} {...props} />;
      case 'files':
        return <Files row={row} {...props} />;
      case 'task':
        return <Task row={row} {...props} />;
      // Tasks are not in a grid that could take a last card, so their add card is a row of its
      // own. In an example group this row is still in the list but draws nothing.
      case 'add-task':
        return isExamples(props.group) ? null : <AddTo {...props} section="tasks" thing="Task" />;
    }
  },
  (before, after) => isEqual(before.row, after.row) && isEqual(before.group, after.group),
);

/**
 * The row is 44 high with or without the button, so the rows below don't move when isReady becomes
 * true.
 */
const Edit = ({ row: { isReady }, group }: Of<'edit'>) => (
  <View style={styles.edit}>
    {isReady && <EditGroupButton onPress={() => navigateToRoute('asset-group-edit', { group: group.id })} />}
  </View>
);

/**
 * A thing holds either an item of the group or a suggestion, and the "in" test tells them apart.
 * The last card is a function here because AddItemTile needs the width that the grid hands out.
 */
const Things = ({ row: { things, from, isLast }, group }: Of<'things'>) => (
  <View style={styles.row}>
    <CardGrid
      collection={things}
      rowFrom={from}
      horizontalPadding={15}
      card={(thing, { style, width }) =>
        'item' in thing ? (
          <Item item={thing.item} group={group} style={style} />
        ) : (
          <SuggestedItemTile item={thing.suggestion} width={width} />
        )
      }
      lastCard={
        isLast &&
        !isExamples(group) &&
        (({ width }) => (
          <AddItemTile width={width} fileName={anyItemPicture} params={{ parentId: group.id }} />
        ))
      }
    />
  </View>
);

interface ItemProps extends Pick<GroupRowViewProps, 'group'>, Pick<AssetCardProps, 'style'> {
  item: ItemOfGroup;
}
/**
 * A component of its own, so that the hook can subscribe to the deletion state of this one item.
 * The card can then change while its row stays equal and the memo above skips the row. A missing
 * entry counts as not being deleted.
 */
const Item = ({ item, group, style }: ItemProps) => (
  <AssetCard
    item={item}
    accessibilityLabel="asset-open-item-button"
    isBeingDeleted={useSub('toggled', ['assetEditDeleteInProgress', item.id]) === true}
    onPress={() => openItem(item.id, { isExample: isExamples(group) })}
    style={style}
  />
);

const Heading = ({ row: { section, title, count, isOpen }, onToggle }: Of<'heading'>) => (
  <AccordionHeading
    title={title}
    count={count}
    isOpen={isOpen}
    onPress={() => {
      logClickEvent(`group-files-${section}`);
      // Sends the opposite of what is drawn now. The heading keeps no state, so it changes only
      // when a row with another isOpen comes in.
      onToggle(section, !isOpen);
    }}
  />
);

/**
 * Here section is an object with a key and a word for what it holds, whereas in a heading row it
 * is the bare key.
 */
const Files = ({ row: { section, files, from, isLast }, ...props }: Of<'files'>) => (
  <View style={styles.row}>
    <CardGrid
      collection={files}
      rowFrom={from}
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
        isLast && !isExamples(props.group) && <AddTo {...props} section={section.key} thing={section.thing} />
      }
    />
  </View>
);

const Task = ({ row: { task }, group }: Of<'task'>) => (
  <View style={styles.row}>
    <TaskCard
      task={task}
      accessibilityLabel="asset-group-task-card"
      onPress={() => navigateToRoute('task-detail', { data: task, place: placeOfGroup(group) })}
    />
  </View>
);

interface AddToProps {
  group: GroupRowViewProps['group'];
  section: SectionKey;
  thing: string;
}
/**
 * Serves tasks and files alike. The section 'tasks' opens the task form and gets a card of row
 * size; any other section opens the file form with itself as the category and gets a small card
 * that sits in the grid.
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
