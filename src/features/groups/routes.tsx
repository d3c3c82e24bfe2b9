import { PropertyTitle } from '@/features/properties/PropertyTitle';
import type { Routes } from '@/routes';
import { DrawerHeader } from '@/ui';
import { GroupCreateScreen } from './edit/GroupCreateScreen';
import { GroupEditScreen } from './edit/GroupEditScreen';
import { GroupsEditScreen } from './edit/GroupsEditScreen';
import { GroupScreen } from './GroupScreen';

export const groupRoutes = {
  'asset-group': { screen: () => GroupScreen, header: () => <DrawerHeader title={<PropertyTitle />} /> },
  'asset-group-create': { screen: () => GroupCreateScreen },
  'asset-group-edit': { screen: () => GroupEditScreen, swipeBack: false },
  'asset-groups-edit': { screen: () => GroupsEditScreen, swipeBack: false },
} satisfies Routes;
