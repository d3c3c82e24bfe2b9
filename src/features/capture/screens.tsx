/*
 * Sets up CaptureScreen for two uses that differ in where the photo goes. The label camera moves
 * on to the next adding step with the photo in the route parameters, while the other attaches it
 * to the file being added and closes.
 */
import { offers } from '@/config';
import { logClickEvent } from '@/device/analytics';
import { saveToPhotoLibrary } from '@/device/pictures';
import { addSteps } from '@/features/adding/addSteps';
import { attachPhoto } from '@/features/files/editFile';
import {
  goBack,
  navigateToRoute,
  replaceSteps,
  resetToDrawer,
  useCloseScreen,
  useRouteParams,
} from '@/routes';
import { groupIn } from '@/state/household';
import { getState } from '@/store';
import { CaptureScreen } from './CaptureScreen';

/** Photographs the label of a new item, and hands it on with the bar code beside it. */
export function LabelCameraScreen() {
  const params = useRouteParams('camera');
  // `data` comes after the spread, so it replaces any `data` in the parameters. Without a bar code
  // the `barCodeData` key is left out entirely.
  return (
    <CaptureScreen
      title="CAPTURE BRAND & MODEL NUMBER"
      readsBarCodes={offers.barCodeReader}
      logClick={logClickEvent}
      onClose={resetToDrawer}
      onUse={(photo, barCode) =>
        replaceSteps(addSteps, 'add-success', {
          ...params,
          data: { nameplateImage: photo, ...(barCode && { barCodeData: barCode }) },
        })
      }
    />
  );
}

/** Takes a photo for the file that the user is adding on the screen before. */
export function TakePhotoScreen() {
  const { parentId, groupName } = useRouteParams('take-photo');
  const closeScreen = useCloseScreen();

  const close = () => {
    if (!parentId) return resetToDrawer();
    // The name from the route wins, and the stored group is only asked when there is none. The
    // name stays undefined if neither knows it.
    const name = groupName ?? groupIn(getState(), parentId)?.name;
    navigateToRoute('asset-group', { data: { id: parentId, name } });
  };
  return (
    <CaptureScreen
      title="TAKE A PHOTO"
      onClose={close}
      onRefused={goBack}
      onUse={async photo => {
        // Saving is awaited, so the photo is attached and the screen closed only afterwards.
        if (!photo.selectedFromGallery) await saveToPhotoLibrary(photo.uri);
        attachPhoto(photo);
        closeScreen();
      }}
    />
  );
}
