import type { RouteName } from '@/routes';

/**
 * The screens through which the user adds an item. Once the item is created, they all close together.
 * Otherwise the Back button would lead to a step that creates the item again.
 */
export const addSteps = [
  'add',
  'add-item',
  'add-asset-model',
  'what-is-this',
  'camera',
  'add-success',
] as const satisfies readonly RouteName[];
