/*
 * Maps the names of the adding routes to their screens and headers. The typed steps share one
 * header component, which differs only in the label of its close button. The creation screen has
 * stricter settings, because opening it is what creates the item. Other code refers to these
 * routes by name: `addSteps` lists those that close together, and the `show-batch` effect replaces
 * `batch-uploader`.
 */
import { logScreenView } from '@/device/analytics';
import type { Routes } from '@/routes';
import { CloseButton } from '@/ui';
import { AddItemHeader } from './AddItemHeader';
import { AddMenuScreen } from './AddMenuScreen';
import { BatchUploadScreen } from './BatchUploadScreen';
import { ChoosePlaceScreen } from './ChoosePlaceScreen';
import { NewItemBrandScreen } from './NewItemBrandScreen';
import { NewItemCreationScreen } from './NewItemCreationScreen';
import { NewItemModelScreen } from './NewItemModelScreen';
import { NewItemWithoutBrandScreen } from './NewItemWithoutBrandScreen';

export const addingRoutes = {
  add: { screen: () => AddMenuScreen, onEnter: () => logScreenView('Add New Asset') },
  'add-item': {
    screen: () => NewItemBrandScreen,
    header: () => <AddItemHeader closeLabel="add-item-close" />,
  },
  'add-asset-model': {
    screen: () => NewItemModelScreen,
    header: () => <AddItemHeader closeLabel="add-asset-model-close" />,
  },
  'what-is-this': {
    screen: () => NewItemWithoutBrandScreen,
    header: () => <AddItemHeader closeLabel="add-item-close" />,
  },
  // This screen creates an item as soon as it opens, so no web address may lead to it.
  'add-success': { screen: () => NewItemCreationScreen, swipeBack: false, byAddress: false },
  'batch-uploader': { screen: () => BatchUploadScreen, header: 'MULTIPLE IMAGE UPLOAD' },
  'add-to': {
    // `add-to` is not one of the `addSteps`, so replacing those steps does not cover this screen.
    screen: () => ChoosePlaceScreen,
    header: { title: 'ADD TO', right: <CloseButton accessibilityLabel="add-to-close" /> },
  },
} satisfies Routes;
