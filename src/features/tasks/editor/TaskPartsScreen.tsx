import { StyleSheet } from 'react-native';
import type { AnyFile, Item } from '@/backend';
import { sharedFiles } from '@/features/files/rules';
import { AddPartRow } from '@/features/files/sections/ContentSection';
import { WithItem } from '@/features/items/WithItem';
import { navigateToRoute, useRouteParams } from '@/routes';
import { filesOfTask } from '../task';
import { isAmong, type Product } from './form';
import { ChoicePage, PickCard } from './pieces';
import { useStrays } from './useStrays';
import { useTaskForm } from './useTaskForm';

/**
 * Which of its item's parts a task needs: those of the catalogue, then those that were added as links. The editor picks
 * what is added from here.
 */
export function TaskPartsScreen() {
  const { item } = useRouteParams('task-edit-parts');
  return (
    <ChoicePage doneLabel="open-task-edit" isGrey style={styles.page}>
      <WithItem uuid={item}>{loaded => <Parts item={loaded} />}</WithItem>
    </ChoicePage>
  );
}

function Parts({ item }: { item: Item }) {
  const { editor } = useRouteParams('task-edit-parts');
  const { values, pick } = useTaskForm();
  const { products } = values;
  const { addedParts } = filesOfTask(values);
  const ofModel: readonly Product[] = item.model?.products ?? [];
  const added: readonly AnyFile[] = sharedFiles(item.contents, 'product');
  const strayProducts = useStrays(products, ofModel);
  const strayLinks = useStrays(addedParts, added);

  const card = { accessibilityLabel: 'task part', fallback: 'card-part' } as const;
  return (
    <>
      {[...ofModel, ...strayProducts].map(part => (
        <PickCard
          key={part.id}
          {...card}
          title={part.name}
          imageLink={part.primaryImage?.link}
          isPicked={isAmong(products, part)}
          onPress={() => pick('products', [part], !isAmong(products, part))}
        />
      ))}
      {[...added, ...strayLinks].map(part => (
        <PickCard
          key={part.id}
          {...card}
          title={part.title}
          isPicked={isAmong(addedParts, part)}
          onPress={() => pick('contents', [part], !isAmong(addedParts, part))}
        />
      ))}

      <AddPartRow
        text="Add Part"
        onPress={() => navigateToRoute('add-user-content-link', { item: item.uuid, type: 'parts', editor })}
      />
    </>
  );
}

const styles = StyleSheet.create({
  page: { paddingHorizontal: 15, paddingTop: 30 },
});
