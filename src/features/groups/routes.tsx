import { PropertyTitle } from '@/features/properties/PropertyTitle';
import type { Routes } from '@/routes';
import { DrawerHeader } from '@/ui';
import { GroupScreen } from './GroupScreen';

export const groupRoutes = {
  'asset-group': { screen: () => GroupScreen, header: () => <DrawerHeader title={<PropertyTitle />} /> },
} satisfies Routes;
