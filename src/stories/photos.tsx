import { useState } from 'react';
import {
  CameraOrGallerySheet,
  PermissionModal,
  SecondaryButton,
  TrackingPermissionModal,
  VerticalStack,
} from '@/ui';
import type { Story } from './registry';

export const photoStories: Record<string, Story> = {
  'Photos and permissions': () => <Sheets />,
};

const sheets = ['PHOTO', 'PHOTO OR VIDEO', 'PHOTO OR FILE', 'PERMISSION', 'TRACKING'] as const;

function Sheets() {
  const [open, setOpen] = useState<(typeof sheets)[number] | null>(null);
  const close = () => setOpen(null);
  return (
    <VerticalStack gap={15} style={{ padding: 15 }}>
      {sheets.map(name => (
        <SecondaryButton key={name} content={name} onPress={() => setOpen(name)} />
      ))}
      {open?.startsWith('PHOTO') && (
        <CameraOrGallerySheet
          takePhoto={close}
          openGallery={close}
          recordVideo={open === 'PHOTO OR VIDEO' ? close : undefined}
          openDocumentPicker={open === 'PHOTO OR FILE' ? close : undefined}
          close={close}
        />
      )}
      {open === 'PERMISSION' && <PermissionModal type="camera" close={close} />}
      {open === 'TRACKING' && <TrackingPermissionModal />}
    </VerticalStack>
  );
}
