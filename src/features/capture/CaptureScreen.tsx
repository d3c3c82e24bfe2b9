import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { logClickEvent } from '@/device/analytics';
import { type BarCode, type CameraHandle, CameraView } from '@/device/camera/CameraView';
import { lockToPortrait, unlockAllOrientations } from '@/device/orientation';
import { type Photo, pickLibraryPhoto } from '@/device/pictures';
import { interceptVolumeButtons } from '@/device/volumeButtons';
import { logger } from '@/lib/log';
import { useIsScreenInFront } from '@/routes';
import { pickFiles } from '@/state/pickFiles';
import { BackButton, CloseButton, ScreenHeader, Text } from '@/ui';
import { absoluteFillStyle, colors, isTablet } from '@/ui/theme';
import { CameraRefused } from './CameraRefused';
import { ControlsBar } from './ControlsBar';
import { PhotoPreview } from './PhotoPreview';
import { useCameraGestures } from './useCameraGestures';

const log = logger('abodely-mobile.redesign.utils.camera');

interface CaptureScreenProps {
  title: string;
  readsBarCodes?: boolean;
  /**
   * Gets the photo that the user accepted. The preview shows a progress bar until the promise resolves, then
   * the camera is ready for the next photo.
   */
  onUse: (photo: Photo, barCode: BarCode | undefined) => void | Promise<void>;
  onClose: () => void;
  /**
   * Called when the user dismisses the dialog about the refused camera permission. If omitted, this screen
   * stays open, and the user can still choose a photo from the library.
   */
  onRefused?: () => void;
  /** Logs the taps on this screen, except those on the photo library button, which are always logged. */
  logClick?: (handle: string) => void;
}

/**
 * Shows the live camera, and then a preview of the photo that was taken or chosen from the library. A volume
 * key also takes a photo, even during the preview: the new photo replaces the previous one.
 */
export function CaptureScreen(props: CaptureScreenProps) {
  const { title, readsBarCodes, onUse, onClose, onRefused, logClick = () => {} } = props;
  const camera = useRef<CameraHandle>(null);
  const isInFront = useIsScreenInFront();
  const { zoom, focusPoint, focusOfInterest, touchProps } = useCameraGestures();
  const [isFlashOn, setIsFlashOn] = useState(false);
  const [hasCamera, setHasCamera] = useState(true);
  const barCode = useRef<BarCode>(undefined);
  /**
   * True while the preview shows a photo. Bar codes that the camera sees in the meantime are ignored, as they
   * do not belong to that photo.
   */
  const isReviewing = useRef(false);
  /** null while a photo is being taken or processed, undefined while there is no preview. */
  const [photo, setPhoto] = useState<Photo | null>();
  const hasPreview = photo !== undefined;
  /** Incremented by `reset`. If that happens while a photo is being taken, the photo is dropped. */
  const resetCount = useRef(0);

  const takePhoto = async () => {
    if (!camera.current || photo === null) return;
    logClick('camera-take-photo');
    const current = resetCount.current;
    isReviewing.current = false;
    setPhoto(null);
    const taken: Photo | undefined = await camera.current.takePhoto().catch(error => {
      log.info('Error taking a photo: ', error);
      return photo;
    });
    if (current !== resetCount.current) return;
    isReviewing.current = taken !== undefined;
    setPhoto(taken);
  };
  const choosePhoto = async () => {
    logClickEvent('on_select_image');
    const [chosen] = await pickFiles(pickLibraryPhoto);
    if (!chosen) return;
    isReviewing.current = true;
    setPhoto({ ...chosen, selectedFromGallery: true });
  };
  /**
   * Keeps the latest bar code. The camera reports the same one again and again, so only a new one is logged.
   */
  const keepBarCode = (code: BarCode) => {
    if (isReviewing.current) return;
    if (code.data !== barCode.current?.data) log.info('Bar code scanned', code);
    barCode.current = code;
  };
  const reset = () => {
    resetCount.current++;
    barCode.current = undefined;
    isReviewing.current = false;
    setPhoto(undefined);
    setIsFlashOn(false);
  };
  const retake = () => {
    logClick('camera_modal_retake_photo');
    reset();
  };
  const acceptPhoto = async () => {
    if (!photo) return;
    logClick('camera_modal_use_photo');
    setPhoto(null);
    await onUse(photo, photo.selectedFromGallery ? undefined : barCode.current);
    reset();
  };

  const pressShutter = useEffectEvent(takePhoto);
  useEffect(() => {
    if (isInFront) return interceptVolumeButtons(() => pressShutter());
  }, [isInFront]);
  // On tablets the preview locks the screen to portrait. Phones are in portrait anyway.
  useEffect(() => {
    if (!isTablet || !hasPreview) return;
    lockToPortrait();
    return unlockAllOrientations;
  }, [hasPreview]);

  return (
    <>
      <ScreenHeader
        title={
          <Text kind="displaySemiboldText" size={13} numberOfLines={1} role="heading">
            {title}
          </Text>
        }
        left={hasPreview ? null : <BackButton />}
        right={!hasPreview && <CloseButton accessibilityLabel="camera-screen-close" onPress={onClose} />}
      />
      <View style={styles.camera}>
        <CameraView
          ref={camera}
          style={absoluteFillStyle}
          isActive={isInFront}
          flash={isFlashOn}
          zoom={zoom}
          focusOfInterest={focusOfInterest}
          onBarCode={readsBarCodes ? keepBarCode : undefined}
          whenRefused={
            <CameraRefused
              advice="You can choose a photo instead."
              onClose={onRefused}
              onAvailabilityChange={isRefused => setHasCamera(!isRefused)}
            />
          }
        />
        <View {...touchProps} style={absoluteFillStyle} />
        {focusPoint && (
          <View
            pointerEvents="none"
            style={[styles.focus, { left: focusPoint.x - FOCUS / 2, top: focusPoint.y - FOCUS / 2 }]}
          />
        )}
      </View>
      <ControlsBar
        isFlashOn={isFlashOn}
        onGallery={choosePhoto}
        onShutter={hasCamera ? takePhoto : choosePhoto}
        onFlash={() => {
          logClick('toggle_camera_flash');
          setIsFlashOn(!isFlashOn);
        }}
      />
      {hasPreview && <PhotoPreview photo={photo} onRetake={retake} onUse={acceptPhoto} />}
    </>
  );
}

const FOCUS = 80;

const styles = StyleSheet.create({
  camera: { flex: 1, overflow: 'hidden', backgroundColor: colors.ink },
  focus: {
    position: 'absolute',
    width: FOCUS,
    height: FOCUS,
    borderWidth: 1,
    borderColor: 'yellow',
    boxShadow: '0 0 2px rgba(0, 0, 0, 0.6)',
  },
});
