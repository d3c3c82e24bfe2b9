import type { Route, Routes } from '@/routes';
import { Placeholder } from './Placeholder';

const soon = (header: string): Route => ({ screen: () => Placeholder, header });

/** The routes whose screens are still to come. */
export const placeholders = {
  'updates-list': soon('UPDATES'),
  'asset-edit-parent': soon('ADD TO'),
  'asset-help-center': soon('GET HELP'),
  'asset-help-center-guides': soon('GET HELP'),
  'asset-help-center-questions': soon('QUESTIONS & ANSWERS'),
  'asset-help-center-question': soon('QUESTIONS & ANSWERS'),
  'asset-help-center-ask-question': soon('ASK AN EXPERT'),
  'asset-help-center-thumbtack': soon('SCHEDULE A REPAIR VISIT'),
  'asset-question': soon('ASK A QUESTION'),
  'asset-question-email': soon('ASK A QUESTION'),
  'asset-question-result': soon('ASK A QUESTION'),
  'purchase-details-edit': soon('PURCHASE DETAILS'),
  'manufacturer-warranty': soon('MANUFACTURER WARRANTY'),
  'extended-warranty': soon('EXTENDED WARRANTY'),
  'pick-service-provider': soon('PICK SERVICE PROVIDER'),
  'service-providers': soon('MY SERVICE PROVIDERS'),
  'service-provider': soon('SERVICE PROVIDER DETAILS'),
  updates: soon('UPDATES'),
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
