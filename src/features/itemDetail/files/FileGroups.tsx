import type { SectionProps } from '../types';

/** To come: the user's own tasks and files for the item. */
export const FileGroups = (_: SectionProps) => null;
