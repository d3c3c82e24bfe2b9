import { StyleSheet } from 'react-native';
import { ModalButton } from './ModalButton';
import { ModalBox } from './overlay/ModalBox';
import { colors } from './theme';

export interface CameraOrGallerySheetProps {
  takePhoto: () => void;
  recordVideo?: () => void;
  openGallery: () => void;
  openDocumentPicker?: () => void;
  /** Called by CANCEL, by Android's Back, and by a tap beside the sheet. */
  onClose: () => void;
}

/** Asks where to get a photo, video or file from. The caller has to close the sheet, also after a choice. */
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
  // The white background shows through the gaps, as lines between the buttons.
  box: { width: 300, gap: 1, backgroundColor: colors.surface },
});
