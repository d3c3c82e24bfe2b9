/*
 * Turns one row of the home list into its view, chosen by `row.type`. The row carries the data to
 * show, while taps go out as navigation or store events. Opening and closing a section changes a
 * flag under `propertyFiles`. The shown home is read from the store at the moment of a tap, so the
 * cards need no subscription to it.
 */
import { memo } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { logClickEvent } from '@/device/analytics';
import { ContentCard } from '@/features/files/cards/ContentCard';
import type { FileSection } from '@/features/files/fileSections';
import type { SectionKey } from '@/features/files/sectionRows';
import { AssetGroupCard, AssetGroupCardStatusLabel } from '@/features/groups/cards/AssetGroupCard';
import { SuggestedItemsSection } from '@/features/items/cards/SuggestedItemsSection';
import { placeOfHome } from '@/features/properties/names';
import { TaskCard } from '@/features/tasks/cards/TaskCard';
import { isEqual } from '@/lib/isEqual';
import { navigateToRoute } from '@/routes';
import { useFlag } from '@/state/shared';
import { dispatch, readSub } from '@/store';
import {
  AccordionHeading,
  AddCard,
  CardGrid,
  CardGridLoader,
  colors,
  labelProps,
  NotLoaded,
  Picture,
  Text,
  Touchable,
} from '@/ui';
import type { HomeScreenRow } from './rows';

/**
 * Narrows the union of rows to the member with the given `type`, so a component can use the fields
 * of its own kind of row without checks.
 */
interface PropsOf<T extends HomeScreenRow['type']> {
  row: Extract<HomeScreenRow, { type: T }>;
}

/** Re-renders only when the contents of `row` have changed, not whenever `row` is a new object. */
export const HomeScreenRowView = memo(function HomeScreenRowView({ row }: { row: HomeScreenRow }) {
  // The cases depend on `type` alone, and TypeScript narrows `row` in each of them, so the
  // components receive exactly the row they declare.
  switch (row.type) {
    case 'suggested-items':
      return <SuggestedItems row={row} />;
    case 'groups-heading':
      return <GroupsHeading />;
    case 'groups-loading':
      return (
        <View style={styles.ground}>
          <CardGridLoader cardHeight={138} horizontalPadding={15} />
        </View>
      );
    case 'not-loaded':
      return (
        <View style={styles.ground}>
          <NotLoaded what="property" onRetry={() => dispatch(['retry-property'])} />
        </View>
      );
    case 'groups':
      return <Groups row={row} />;
    case 'heading':
      return <Heading row={row} />;
    case 'files':
      return <Files row={row} />;
    case 'task':
      return <Task row={row} />;
    case 'add-task':
      return <AddTask />;
    // The header, updates and summary rows would end up here, but `HomeScreenList` draws them
    // before it falls back to this component.
    default:
      return null;
  }
}, isEqual);

function SuggestedItems({ row: { items } }: PropsOf<'suggested-items'>) {
  // The flag is inverted here: while it has never been set, the section is open. The first toggle
  // makes it true and closes the section.
  const isClosed = useFlag('propertyFiles')?.['suggested-items'] === true;
  // Only an empty list hides the section. If `items` is undefined, the comparison is false and the
  // section is still shown, without items.
  if (items?.length === 0) return null;
  return (
    <SuggestedItemsSection
      heading="ADD NEW PRODUCTS"
      items={items}
      isOpen={!isClosed}
      onToggle={() => dispatch(['toggle', ['propertyFiles', 'suggested-items']])}
    />
  );
}

const GroupsHeading = () => (
  <Touchable
    accessibilityLabel="asset-groups-edit"
    onPress={() => navigateToRoute('asset-groups-edit')}
    style={[styles.ground, styles.groupsHeading]}
  >
    <Text kind="sectionLabelText">MY STUFF</Text>
    <Picture name="edit" accessibilityLabel="home-image-edit-group" />
  </Touchable>
);

/** How many group cards fade in, one after the other, when the home opens. Later cards appear at once. */
const cardsAtStart = 12;

/**
 * The grid gets the groups together with the index at which this row starts. The card for adding a
 * group belongs to the last row, which can consist of that card alone. An index of 11 still gets a
 * place in the entrance sequence, while 12 gets undefined.
 */
const Groups = ({ row: { groups, from, isLast } }: PropsOf<'groups'>) => (
  <View {...labelProps('home-view-open-group')} style={styles.ground}>
    <CardGrid
      collection={groups}
      rowStartIndex={from}
      horizontalPadding={15}
      card={(group, { index, style }) => (
        <AssetGroupCard
          group={group}
          accessibilityLabel={`groups-array-element-${group.name}`}
          entersAt={index < cardsAtStart ? index : undefined}
          infoLabel={<AssetGroupCardStatusLabel group={group} />}
          onPress={() => {
            // The event name uses the group's name in lower case, so a group named Kitchen is
            // logged as `kitchen-card`.
            logClickEvent(`${group.name.toLowerCase()}-card`);
            // The route receives just the id and the name, not the whole group.
            navigateToRoute('asset-group', { data: { id: group.id, name: group.name } });
          }}
          style={style}
        />
      )}
      lastCard={isLast && <AddGroupCard />}
    />
  </View>
);

const AddGroupCard = () => (
  <AddCard
    size="large"
    label="Add Group"
    accessibilityLabel="asset-group-add-cyrcle-button"
    onPress={() => {
      navigateToRoute('asset-group-create');
      logClickEvent('asset-group-add-cyrcle-button');
    }}
  />
);

/**
 * The row already says whether it is open. A tap changes only the flag in the store, and the new
 * rows then bring the new `isOpen` back.
 */
const Heading = ({ row: { section, title, count, isOpen } }: PropsOf<'heading'>) => (
  <View style={styles.band}>
    <AccordionHeading
      title={title}
      count={count}
      isOpen={isOpen}
      onPress={() => {
        logClickEvent(`property-file-${section}`);
        dispatch(['toggle', ['propertyFiles', section]]);
      }}
    />
  </View>
);

/**
 * `readSub` takes the current value without subscribing, so this can be called from a tap handler,
 * where hooks are not allowed. Without a shown home the result is undefined.
 */
function shownHome() {
  const home = readSub('shown-property');
  return home ? placeOfHome(home) : undefined;
}

/**
 * Tasks have their own edit screen. For the other sections, the section key becomes the category
 * of the new file, and the shown home becomes its place.
 */
function startAdding(section: SectionKey) {
  if (section === 'tasks') navigateToRoute('task-edit', { isListedBelow: true });
  else navigateToRoute('files-edit', { addCategory: section, place: shownHome(), isListedBelow: true });
}

/**
 * The grid starts at the first of the row's own `files`, unlike `Groups`, which starts at `from`.
 * The add card follows the files in the last row of the section.
 */
const Files = ({ row: { section, files, isLast } }: PropsOf<'files'>) => (
  <View style={styles.ground}>
    <CardGrid
      collection={files}
      rowStartIndex={0}
      horizontalPadding={15}
      card={(content, { style }) => (
        <ContentCard
          content={content}
          accessibilityLabel={`property-file-${content.title ?? ''}`}
          onPress={() =>
            navigateToRoute('files-detail', {
              data: content,
              place: shownHome(),
              addCategory: section.key,
            })
          }
          style={style}
        />
      )}
      lastCard={isLast && <AddFileCard section={section} />}
    />
  </View>
);

/**
 * `key` does two jobs: it names the card for accessibility and tells `startAdding` which category
 * to use.
 */
const AddFileCard = ({ section: { key, thing } }: { section: FileSection }) => (
  <AddCard
    size="small"
    label={`Add ${thing}`}
    accessibilityLabel={`property-file-${key}`}
    onPress={() => startAdding(key)}
  />
);

/**
 * The window width comes from a hook, so a rotation re-renders the task even though its row is
 * unchanged and the memo would skip it. A width of 900 still gives a full-width card; 901 gives
 * half.
 */
function Task({ row: { task } }: PropsOf<'task'>) {
  const isWide = useWindowDimensions().width > 900;
  return (
    <View style={styles.ground}>
      <TaskCard
        task={task}
        accessibilityLabel="property-task-card"
        onPress={() => {
          // Without a shown home the tap does nothing, because the task route is opened only with
          // a place. The file cards differ: they navigate even if the place is undefined.
          const place = shownHome();
          if (place) navigateToRoute('task-detail', { data: task, place });
        }}
        style={isWide && styles.halfWidth}
      />
    </View>
  );
}

const AddTask = () => (
  <View style={styles.ground}>
    <AddCard
      size="row"
      label="Add a Task"
      accessibilityLabel="property-file-tasks"
      onPress={() => startAdding('tasks')}
    />
  </View>
);

/**
 * The rows paint their own background, because the gradient lies behind the whole list and would
 * otherwise show between the cards.
 */
const styles = StyleSheet.create({
  band: { backgroundColor: colors.ground },
  ground: { backgroundColor: colors.ground, paddingHorizontal: 15 },
  halfWidth: { width: '50%' },
  groupsHeading: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
});
