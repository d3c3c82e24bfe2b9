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
  account: soon('ACCOUNT'),
  'account-edit': soon('EDIT PROFILE'),
  'account-create': soon('CREATE ACCOUNT'),
  'account-delete': soon('DELETE ACCOUNT'),
  'account-delete-good-bye': soon('GOOD-BYE'),
  support: soon('HELP'),
  attribution: soon('ATTRIBUTION'),
  'pro-portal-landing': soon('ABODELY PRO'),
  'pro-portal-form': soon('PROFESSIONAL PROFILE'),
  'pro-portal-post-registration': soon('PROFESSIONAL PROFILE'),
  'pro-portal-registration-success': soon('PROFESSIONAL PROFILE'),
} satisfies Routes;
