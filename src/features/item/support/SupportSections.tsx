import type { SectionProps } from '../types';

/** Manuals, parts and videos. */
export const SupportSections = (_: SectionProps) => null;
