import type { RouteName } from '@/routes';

/**
 * The screens through which an item is added. They close together: once the item is created, Back leads to
 * where the flow began, not to a step that would create it again.
 */
export const addSteps = [
  'add',
  'add-item',
  'add-asset-model',
  'what-is-this',
  'camera',
  'add-success',
] as const satisfies readonly RouteName[];
