/*
 * Runs one recording at a time and asks afterwards whether to keep it. The shutter button both
 * starts and stops: the first press waits for the video, the second tells the camera to stop, and
 * the waiting first call then receives the result. A finished video opens the prompt, which either
 * clears it for another try or hands it to the form and closes the screen.
 */
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { type CameraHandle, CameraView, type Capture } from '@/device/camera/CameraView';
import { KeepScreenOn } from '@/device/KeepScreenOn';
import { returnVideoToForm } from '@/features/files/receivedValues';
import { logger } from '@/lib/log';
import { goBack, useCloseScreen, useIsScreenInFront } from '@/routes';
import { useVisit } from '@/state/visit';
import { dispatch } from '@/store';
import { BackButton, CameraShutterButton, ClosablePromptModal, CloseButton, ScreenHeader } from '@/ui';
import { absoluteFillStyle, colors } from '@/ui/theme';
import { CameraRefused } from './CameraRefused';

const log = logger('abodely-mobile.redesign.screens.record-video.screen');

/**
 * Records a video for the file that the user is adding on the previous screen. The recording ends when the
 * user leaves this screen.
 */
export function RecordVideoScreen() {
  const camera = useRef<CameraHandle>(null);
  // Added to both the bar's height and its bottom padding, so the button keeps 100 points of room:
  // an inset of 34 makes the bar 134 high.
  const { bottom } = useSafeAreaInsets();
  const isInFront = useIsScreenInFront();
  const closeScreen = useCloseScreen();
  // Read after the recording has failed, not when it starts, because the user may have left while
  // it ran.
  const visit = useVisit();
  const [isRecording, setIsRecording] = useState(false);
  // Undefined until a recording succeeds, and again after RETAKE. While it is set, the header
  // hides its back and close buttons, so the prompt has to be answered.
  const [video, setVideo] = useState<Capture>();

  const record = async () => {
    if (!camera.current) return;
    // This second press only asks the camera to stop. The video, and the reset of `isRecording`,
    // come from the first call, which is still waiting below.
    if (isRecording) return camera.current.stopRecording();
    // Set before the wait, so that the next press stops the recording instead of starting another.
    setIsRecording(true);
    try {
      setVideo(await camera.current.recordVideo());
    } catch (error) {
      log.info('Error recording a video: ', error);
      // The recording failed, for example because of an incoming call. Leaving the screen also ends the
      // recording, but needs no message.
      if (visit.current) dispatch(['modal', 'The video was not recorded. Please try again.']);
    }
    // Reached after success and failure alike. Without it, the next press would try to stop a
    // recording that is already over.
    setIsRecording(false);
  };

  return (
    <>
      <ScreenHeader
        title="RECORD VIDEO"
        left={video ? null : <BackButton />}
        right={!video && <CloseButton accessibilityLabel="camera-screen-close" />}
      />
      {isRecording && <KeepScreenOn />}
      <View style={styles.camera}>
        <CameraView
          ref={camera}
          mode="video"
          style={absoluteFillStyle}
          isActive={isInFront}
          whenRefused={<CameraRefused onClose={goBack} />}
          whenMuted={<CameraRefused missing="microphone" onClose={goBack} />}
        />
      </View>
      <View style={[styles.bar, { height: 100 + bottom, paddingBottom: bottom }]}>
        <CameraShutterButton isRecording={isRecording} onPress={record} />
      </View>
      {video && (
        <ClosablePromptModal
          title="VIDEO RECORDED"
          subtitle="Do you want to use this video?"
          closeText="RETAKE"
          onClose={() => setVideo(undefined)}
          submitText="USE"
          onSubmit={() => {
            // The video is handed over before the screen closes, so the form has it when the user
            // is back.
            returnVideoToForm(video);
            closeScreen();
          }}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  camera: { flex: 1, backgroundColor: colors.ink },
  bar: { alignItems: 'center', justifyContent: 'center', backgroundColor: colors.ink },
});
