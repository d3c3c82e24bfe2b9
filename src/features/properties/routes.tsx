/*
 * Maps the route names for homes to functions that return their screens.
 */
import { offers } from '@/config';
import type { Routes } from '@/routes';
import { PropertiesScreen } from './PropertiesScreen';
import { PropertyAddedScreen } from './PropertyAddedScreen';
import { PropertyEditScreen } from './PropertyEditScreen';
import { PropertyScreen } from './PropertyScreen';

/**
 * `property` checks `offers.homeManagement` at each call: without it, the route opens the same
 * edit screen as `property-edit-rendo`.
 */
export const propertiesRoutes = {
  properties: { screen: () => PropertiesScreen, animated: false },
  property: { screen: () => (offers.homeManagement ? PropertyScreen : PropertyEditScreen) },
  'property-edit-rendo': { screen: () => PropertyEditScreen },
  'property-add-success': { screen: () => PropertyAddedScreen },
} satisfies Routes;
