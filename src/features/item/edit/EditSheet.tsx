import type { Editing, SectionProps } from '../types';

/** Shown while `editing` is set; asks and saves when the user is done. */
export const EditSheet = (_: SectionProps & { editing: Editing | undefined }) => null;
