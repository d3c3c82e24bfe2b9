import { type Picked, pickPdfDocument } from '@/device/pictures';
import { navigateToRoute } from '@/routes';
import type { Place } from '@/state/places';
import { CameraOrGallerySheet } from '@/ui';

interface FileSourceSheetProps {
  /** Where the file will go. */
  place: Place | undefined;
  pickFromGallery: () => Promise<Picked>;
  /** What is offered besides camera and gallery. */
  extra?: 'video' | 'pdf';
  pick: (picker: () => Promise<Picked>) => void;
  onClose: () => void;
}

/** Asks where the file of a form comes from, and closes with the answer. */
export function FileSourceSheet({ place, pickFromGallery, extra, pick, onClose }: FileSourceSheetProps) {
  const closing = (action: () => void) => () => {
    onClose();
    action();
  };
  return (
    <CameraOrGallerySheet
      takePhoto={closing(() => navigateToRoute('take-photo', { place }))}
      recordVideo={extra === 'video' ? closing(() => navigateToRoute('record-video')) : undefined}
      openGallery={closing(() => pick(pickFromGallery))}
      openDocumentPicker={extra === 'pdf' ? closing(() => pick(pickPdfDocument)) : undefined}
      onClose={onClose}
    />
  );
}
