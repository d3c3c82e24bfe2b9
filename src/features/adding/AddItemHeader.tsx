import type { ReactNode } from 'react';
import { resetToHome, useRouteParams } from '@/routes';
import { CloseButton, ScreenHeader } from '@/ui';

interface AddItemHeaderProps {
  /** The Back button by default. null hides it. */
  left?: ReactNode;
  closeLabel: string;
  loading?: boolean;
}

/**
 * The header of every step of adding an item. Its close button leads to the home screen, wherever the user
 * started.
 */
export function AddItemHeader({ closeLabel, ...bar }: AddItemHeaderProps) {
  const { tagName } = useRouteParams('add');
  return (
    <ScreenHeader
      {...bar}
      title={tagName ? `ADD ${tagName.toUpperCase()}` : 'ADD AN ITEM'}
      right={<CloseButton accessibilityLabel={closeLabel} onPress={resetToHome} />}
    />
  );
}
