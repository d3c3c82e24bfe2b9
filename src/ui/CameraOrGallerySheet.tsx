import { StyleSheet } from 'react-native';
import { ModalButton } from './ModalButton';
import { ModalBox } from './overlay/ModalBox';
import { colors } from './theme';

export interface CameraOrGallerySheetProps {
  takePhoto: () => void;
  recordVideo?: () => void;
  openGallery: () => void;
  openDocumentPicker?: () => void;
  /** CANCEL, Back, and a tap beside the sheet. */
  onClose: () => void;
}

/** Where a photo, video or file comes from. Its owner closes it, also after a choice. */
export const CameraOrGallerySheet = (props: CameraOrGallerySheetProps) => (
  <ModalBox title="Choose a source" closesOnBackdrop onClose={props.onClose} style={styles.box}>
    <ModalButton
      content="TAKE PHOTO"
      accessibilityLabel="camera-or-gallery-photo"
      onPress={props.takePhoto}
    />
    {props.recordVideo && (
      <ModalButton
        content="RECORD VIDEO"
        accessibilityLabel="camera-or-gallery-record-video"
        onPress={props.recordVideo}
      />
    )}
    <ModalButton
      content="CHOOSE FROM GALLERY"
      accessibilityLabel="camera-or-gallery-choose"
      onPress={props.openGallery}
    />
    {props.openDocumentPicker && (
      <ModalButton
        content="UPLOAD FILE"
        accessibilityLabel="camera-or-gallery-choose"
        onPress={props.openDocumentPicker}
      />
    )}
    <ModalButton content="CANCEL" accessibilityLabel="camera-or-gallery-cancel" onPress={props.onClose} />
  </ModalBox>
);

const styles = StyleSheet.create({
  // The gaps show the box's white as lines.
  box: { width: 300, gap: 1, backgroundColor: colors.surface },
});
