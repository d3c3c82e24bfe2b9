import type { ReactNode } from 'react';
import { resetToHome, useRouteParams } from '@/routes';
import { CloseButton, ScreenHeader } from '@/ui';

interface AddItemHeaderProps {
  /** Left out: the back button; null: nothing. */
  left?: ReactNode;
  closeLabel: string;
  loading?: boolean;
}

/** Above every step of the add flow. Closing leaves the flow for the home, wherever it began. */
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
