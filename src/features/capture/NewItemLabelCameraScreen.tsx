import { offers } from '@/config';
import { logClickEvent } from '@/device/analytics';
import { addSteps } from '@/features/adding/addSteps';
import { replaceSteps, resetToHome, useRouteParams } from '@/routes';
import { CaptureScreen } from './CaptureScreen';

/** Photographs a new item's label. The next screen gets the photo, and the bar code if the camera saw one. */
export function NewItemLabelCameraScreen() {
  const params = useRouteParams('camera');
  return (
    <CaptureScreen
      title="CAPTURE BRAND & MODEL NUMBER"
      readsBarCodes={offers.barCodeReader}
      logClick={logClickEvent}
      onClose={resetToHome}
      onUse={(photo, barCode) =>
        replaceSteps(addSteps, 'add-success', {
          ...params,
          data: { nameplateImage: photo, ...(barCode && { barCodeData: barCode }) },
        })
      }
    />
  );
}
