import type { Item } from '@/backend';
import type { ItemActions } from '../types';

interface DetailsSectionProps {
  /** Absent while it is loaded for the first time. */
  item: Item | undefined;
  isLoading: boolean;
  isExample: boolean;
  actions: ItemActions;
}

export const DetailsSection = (_: DetailsSectionProps) => null;
