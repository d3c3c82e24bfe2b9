import type { SectionProps } from '../types';

/** Where a photo for the edit sheet comes from. */
export const PhotoSource = (_: SectionProps & { onClose: () => void }) => null;
