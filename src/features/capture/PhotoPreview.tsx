/*
 * Shows a modal over the camera in one of two states, chosen by whether there is a photo yet. With
 * a photo it offers to retake or use it; with null it shows only a progress bar. It keeps no
 * state, so the parent decides when it appears and when it goes.
 */
import { Image, StyleSheet, View } from 'react-native';
import type { Photo } from '@/device/pictures';
import { IndeterminateProgressBar, ModalBox, ModalButton, Text } from '@/ui';
import { colors } from '@/ui/theme';

interface PhotoPreviewProps {
  /** null while the photo is being taken or processed. */
  photo: Photo | null;
  /**
   * Also called when the modal is closed, even during the wait. In CaptureScreen that resets the
   * round, so a photo still being taken is dropped when it arrives.
   */
  onRetake: () => void;
  onUse: () => void;
}

const title = 'USE THIS PHOTO?';

/** Asks whether the photo is good enough. */
export const PhotoPreview = ({ photo, onRetake, onUse }: PhotoPreviewProps) =>
  photo ? (
    <ModalBox title={title} style={styles.box} onClose={onRetake}>
      <Text kind="probaMediumText" size={17} align="center" style={styles.title}>
        {title}
      </Text>
      <Image source={{ uri: photo.uri }} style={styles.photo} resizeMode="contain" />
      <View style={styles.buttons}>
        <ModalButton content="RETAKE" accessibilityLabel="global-modal-button-retake" onPress={onRetake} />
        <ModalButton content="USE" accessibilityLabel="global-modal-button-use" onPress={onUse} />
      </View>
    </ModalBox>
  ) : (
    <ModalBox title={title} style={[styles.box, styles.waiting]} onClose={onRetake}>
      <IndeterminateProgressBar />
    </ModalBox>
  );

/**
 * The photo takes 400 of the box's 500 points in height. The title has flex 1 and fills what the
 * buttons leave of the other 100.
 */
const styles = StyleSheet.create({
  box: { width: 300, height: 500 },
  waiting: { backgroundColor: colors.ink, justifyContent: 'center' },
  title: { flex: 1, lineHeight: 47, borderBottomWidth: 1, borderColor: colors.hairline },
  photo: { width: 300, height: 400 },
  buttons: { flexDirection: 'row', gap: 1 },
});
