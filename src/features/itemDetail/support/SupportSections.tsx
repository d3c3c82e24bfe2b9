import type { SectionProps } from '../types';

/** To come: manuals, parts and videos. */
export const SupportSections = (_: SectionProps) => null;
