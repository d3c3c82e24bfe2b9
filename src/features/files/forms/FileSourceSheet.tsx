import { type Picked, pickPdfDocument } from '@/device/pictures';
import { navigateToRoute } from '@/routes';
import type { Place } from '@/state/places';
import { CameraOrGallerySheet } from '@/ui';

interface FileSourceSheetProps {
  /** The home, group or item that the file will be added to. */
  place: Place | undefined;
  pickFromGallery: () => Promise<Picked>;
  /** What the sheet offers besides taking a photo and opening the gallery. */
  extra?: 'video' | 'pdf';
  pick: (picker: () => Promise<Picked>) => void;
  onClose: () => void;
}

/** Lets the user choose where to get a file, such as the camera or the gallery. Closes after the choice. */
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
