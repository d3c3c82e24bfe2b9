import type { SectionProps } from '../types';

/** The user's own tasks and files for the item. */
export const FileGroups = (_: SectionProps) => null;
