/*
 * Maps the names of the group routes to their screens, and gives the group's own screen a header.
 * The two routes that edit existing groups turn `swipeBack` off, while the one that creates a
 * group leaves it unset.
 */
import type { Routes } from '@/routes';
import { GroupCreateScreen } from './edit/GroupCreateScreen';
import { GroupEditScreen } from './edit/GroupEditScreen';
import { GroupsEditScreen } from './edit/GroupsEditScreen';
import { GroupScreen, GroupScreenHeader } from './GroupScreen';

export const groupRoutes = {
  'asset-group': { screen: () => GroupScreen, header: () => <GroupScreenHeader /> },
  'asset-group-create': { screen: () => GroupCreateScreen },
  'asset-group-edit': { screen: () => GroupEditScreen, swipeBack: false },
  'asset-groups-edit': { screen: () => GroupsEditScreen, swipeBack: false },
} satisfies Routes;
