import type { RouteName } from '@/routes';

/** The screens through which an item is added: they close together. */
export const addSteps = [
  'add',
  'add-item',
  'add-asset-model',
  'what-is-this',
  'camera',
  'add-success',
] as const satisfies readonly RouteName[];
