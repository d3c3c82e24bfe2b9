import { logScreenView } from '@/device/analytics';
import type { Routes } from '@/routes';
import { CloseButton } from '@/ui';
import { AddHeader } from './AddHeader';
import { AddMenuScreen } from './AddMenuScreen';
import { AddSuccessScreen } from './AddSuccessScreen';
import { AddToScreen } from './AddToScreen';
import { BatchUploadScreen } from './BatchUploadScreen';
import { BrandScreen } from './BrandScreen';
import { KindScreen } from './KindScreen';
import { ModelScreen } from './ModelScreen';

export const addingRoutes = {
  add: { screen: () => AddMenuScreen, onEnter: () => logScreenView('Add New Asset') },
  'add-item': { screen: () => BrandScreen, header: () => <AddHeader closeLabel="add-item-close" /> },
  'add-asset-model': {
    screen: () => ModelScreen,
    header: () => <AddHeader closeLabel="add-asset-model-close" />,
  },
  'what-is-this': { screen: () => KindScreen, header: () => <AddHeader closeLabel="add-item-close" /> },
  // It creates the item as soon as it opens.
  'add-success': { screen: () => AddSuccessScreen, swipeBack: false, byAddress: false },
  'batch-uploader': { screen: () => BatchUploadScreen, header: 'MULTIPLE IMAGE UPLOAD' },
  'add-to': {
    screen: () => AddToScreen,
    header: { title: 'ADD TO', right: <CloseButton accessibilityLabel="add-to-close" /> },
  },
} satisfies Routes;
