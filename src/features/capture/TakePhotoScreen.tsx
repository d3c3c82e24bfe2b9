/*
 * Wraps CaptureScreen for a form that waits for a photo. Accepting hands the photo to the form and
 * closes this screen, while the close button leads away to the group of the place, or home.
 */
import { saveToPhotoLibrary } from '@/device/pictures';
import { returnPhotoToForm } from '@/features/files/receivedValues';
import { goBack, navigateToRoute, resetToHome, useCloseScreen, useRouteParams } from '@/routes';
import { useSub } from '@/store';
import { CaptureScreen } from './CaptureScreen';

/** Takes a photo for the file that the user is adding on the previous screen. */
export function TakePhotoScreen() {
  const { place } = useRouteParams('take-photo');
  const closeScreen = useCloseScreen();
  // Without a place, or with nothing known about it, `group` is undefined and closing leads home.
  const { group } = useSub('surroundings', place?.uuid) ?? {};

  const close = () => {
    if (group) navigateToRoute('asset-group', { data: { id: group.uuid, name: group.name } });
    else resetToHome();
  };
  return (
    <CaptureScreen
      title="TAKE A PHOTO"
      onClose={close}
      onRefused={goBack}
      onUse={async photo => {
        // A photo from the library is there already, so only a newly taken one is saved.
        if (!photo.selectedFromGallery) await saveToPhotoLibrary(photo.uri);
        returnPhotoToForm(photo);
        closeScreen();
      }}
    />
  );
}
