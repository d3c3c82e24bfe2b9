import { offers } from '@/config';
import { logClickEvent } from '@/device/analytics';
import { addSteps } from '@/features/adding/addSteps';
import { replaceSteps, resetToHome, useRouteParams } from '@/routes';
import { CaptureScreen } from './CaptureScreen';

/** Photographs the label of a new item, and hands it on with the bar code beside it. */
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
