/*
 * Opens the camera or gallery sheet in three variants, and any choice simply closes it again.
 */
import { useState } from 'react';
import { CameraOrGallerySheet, SecondaryButton, VerticalStack } from '@/ui';
import type { Story } from './registry';

export const photoStories: Record<string, Story> = {
  'Camera or gallery': () => <Sheets />,
};

/**
 * `as const` keeps the literal names, from which the state type below is derived.
 */
const sheets = ['PHOTO', 'PHOTO OR VIDEO', 'PHOTO OR FILE'] as const;

function Sheets() {
  // The stored name decides the optional handlers: PHOTO passes neither, and the other two pass
  // one each.
  const [open, setOpen] = useState<(typeof sheets)[number] | null>(null);
  const close = () => setOpen(null);
  return (
    <VerticalStack gap={15} style={{ padding: 15 }}>
      {sheets.map(name => (
        <SecondaryButton key={name} content={name} onPress={() => setOpen(name)} />
      ))}
      {open && (
        <CameraOrGallerySheet
          takePhoto={close}
          openGallery={close}
          recordVideo={open === 'PHOTO OR VIDEO' ? close : undefined}
          openDocumentPicker={open === 'PHOTO OR FILE' ? close : undefined}
          onClose={close}
        />
      )}
    </VerticalStack>
  );
}
