import type { Routes } from '@/routes';
import { PropertiesScreen } from './PropertiesScreen';

export const propertiesRoutes: Routes = {
  properties: { screen: () => PropertiesScreen, animated: false },
};
