import type { Routes } from '@/routes';
import { placeholders } from './placeholders';

/** The routes of all features, a line each. */
export const routes: Required<Routes> = {
  ...placeholders,
};
