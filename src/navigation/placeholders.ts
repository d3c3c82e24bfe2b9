import type { Route, Routes } from '@/routes';
import { Placeholder } from './Placeholder';

const soon = (header: string): Route => ({ screen: () => Placeholder, header });

/** The routes whose screens are still to come. */
export const placeholders = {
  'asset-edit-parent': soon('ADD TO'),
  'purchase-details-edit': soon('PURCHASE DETAILS'),
  'manufacturer-warranty': soon('MANUFACTURER WARRANTY'),
  'extended-warranty': soon('EXTENDED WARRANTY'),
  'pick-service-provider': soon('PICK SERVICE PROVIDER'),
} satisfies Routes;
