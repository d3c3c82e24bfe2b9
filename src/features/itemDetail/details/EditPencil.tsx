/*
 * Wraps the edit icon button so callers pass only tap and style.
 */
import { IconButton, type LayoutStyle } from '@/ui';

export const EditPencil = (props: { onPress: () => void; style?: LayoutStyle }) => (
  <IconButton icon="edit" padding={10} accessibilityLabel="asset-edit-button" {...props} />
);
