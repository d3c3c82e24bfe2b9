import type { Routes } from '@/routes';
import { PropertiesScreen } from './PropertiesScreen';

export const propertiesRoutes = {
  properties: { screen: () => PropertiesScreen, animated: false },
} satisfies Routes;
