/*
 * Shows the parts of one item as cards with a tick, and writes each tap to the task's form at
 * once. The route names the item, the loaded item supplies the parts on offer, and the form tells
 * which are picked. Catalogue parts are stored under `products`, links under `contents`.
 */
import { StyleSheet } from 'react-native';
import type { AnyFile, Item } from '@/backend';
import { filesSharedWithProductOwners } from '@/features/files/rules';
import { AddPartRow } from '@/features/files/sections/ContentSection';
import { WithItem } from '@/features/items/WithItem';
import { navigateToRoute, useRouteParams } from '@/routes';
import { filesOfTask } from '../task';
import { includesEntry, type Product } from './form';
import { ChoicePage, PickCard } from './pieces';
import { usePickedNotOffered } from './usePickedNotOffered';
import { useTaskForm } from './useTaskForm';

/**
 * Lets the user pick the parts that a task needs. The parts from the product catalogue come first, then the
 * links that users have added. If the user adds a part here, it is picked automatically.
 */
export function TaskPartsScreen() {
  const { item } = useRouteParams('task-edit-parts');
  return (
    <ChoicePage doneLabel="open-task-edit" isGrey style={styles.page}>
      <WithItem uuid={item}>{loaded => <Parts item={loaded} />}</WithItem>
    </ChoicePage>
  );
}

/**
 * Holds no state: a tap goes through `pick`, and the ticks are worked out again from the form's
 * values.
 */
function Parts({ item }: { item: Item }) {
  const { editorId } = useRouteParams('task-edit-parts');
  const { values, pick } = useTaskForm();
  const { products } = values;
  // Links have no list of their own in the form. `filesOfTask` takes them out of `contents`, which
  // also holds the instructions, so a tap on a link must pick into `contents`.
  const { addedParts } = filesOfTask(values);
  // An item without a model offers no catalogue parts, but the links and the add row still appear.
  const modelProducts: readonly Product[] = item.model?.products ?? [];
  const added: readonly AnyFile[] = filesSharedWithProductOwners(item.contents, 'product');
  const productsNotOffered = usePickedNotOffered(products, modelProducts);
  const linksNotOffered = usePickedNotOffered(addedParts, added);

  // Links pass no image, so they always show this fallback picture.
  const card = { accessibilityLabel: 'task part', fallback: 'card-part' } as const;
  return (
    <>
      {[...modelProducts, ...productsNotOffered].map(part => (
        <PickCard
          key={part.id}
          {...card}
          title={part.name}
          imageLink={part.primaryImage?.link}
          isPicked={includesEntry(products, part)}
          onPress={() => pick('products', [part], !includesEntry(products, part))}
        />
      ))}
      {[...added, ...linksNotOffered].map(part => (
        <PickCard
          key={part.id}
          {...card}
          title={part.title}
          isPicked={includesEntry(addedParts, part)}
          onPress={() => pick('contents', [part], !includesEntry(addedParts, part))}
        />
      ))}

      <AddPartRow
        text="Add Part"
        onPress={() => navigateToRoute('add-user-content-link', { item: item.uuid, type: 'parts', editorId })}
      />
    </>
  );
}

const styles = StyleSheet.create({
  page: { paddingHorizontal: 15, paddingTop: 30 },
});
