import type { SectionProps } from '../types';

export const FeedbackSection = (_: SectionProps) => null;
